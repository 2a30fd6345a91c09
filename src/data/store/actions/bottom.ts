import { createAction } from '@reduxjs/toolkit';

import type { BottomState } from '@/types/state';

import { ActionTypes } from '../actionTypes';

/** Records the root route of the tab in use. */
export const updateIndexBottom = createAction<BottomState['routeName']>(
  ActionTypes.Bottom.UPDATE_INDEX_BOTTOM,
);
