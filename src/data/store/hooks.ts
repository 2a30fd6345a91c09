import type { Dispatch } from '@reduxjs/toolkit';
import { useSyncExternalStore } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { type DynamicStyleSheet, useDynamicStyleSheet } from '@/resources/styles';
import type { RootState, ThemeName } from '@/types/state';

import { persistor } from './savedSlices';

export const useAppSelector = useSelector.withTypes<RootState>();
export const useAppDispatch = useDispatch.withTypes<Dispatch>();

/** The theme that every style resolves against; none counts as light. */
export const useTheme = (): ThemeName | undefined => useAppSelector((state) => state.stack.theme);

/** The named styles of a themed sheet for the current theme. */
export const useStyles = <D extends object>(sheet: DynamicStyleSheet<D>) =>
  useDynamicStyleSheet(sheet, useTheme());

/** False until the saved slices are back; nothing is drawn before. */
export const useRestored = (): boolean =>
  useSyncExternalStore(persistor.subscribe, persistor.isRestored, persistor.isRestored);
