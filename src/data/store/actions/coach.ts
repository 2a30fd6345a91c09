import { createAction } from '@reduxjs/toolkit';

import type { Id } from '@/types/base';
import type { CoachMark, CoachState } from '@/types/state';

import { ActionTypes } from '../actionTypes';

const { Coach, Stack } = ActionTypes;

export const addCoachId = createAction<Id>(Coach.ADD_COACH_ID);
/** Loads the next coach mark that the customer has not seen. */
export const getDataCoach = createAction(Stack.REQUEST_COACH_DATA);
export const updateDataCoach = createAction<{ show: boolean; data: CoachMark }>(
  Stack.GET_COACH_DATA,
);
export const removeDataCoach = createAction(Stack.REMOVE_COACH_DATA);
export const requestAllCoachs = createAction(Stack.REQUEST_ALL_COACHS);
export const addDataAllCoachs = createAction<CoachState['allCoachs']>(Stack.ADD_DATA_ALL_COACHS);
