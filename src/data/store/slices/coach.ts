import { createReducer } from '@reduxjs/toolkit';

import { sameId } from '@/data/util/compare';
import type { CoachState } from '@/types/state';

import { addCoachId, addDataAllCoachs, removeDataCoach, updateDataCoach } from '../actions/coach';

const initialState: CoachState = {
  coachIds: [],
  show: false,
  data: {},
  allCoachs: { show: true, data: [] },
};

export const coachReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(addCoachId, (state, { payload }) => {
      if (!state.coachIds.some((id) => sameId(id, payload))) state.coachIds.push(payload);
    })
    .addCase(updateDataCoach, (state, { payload }) => {
      state.show = payload.show;
      state.data = payload.data;
    })
    .addCase(removeDataCoach, (state) => {
      state.show = true;
      state.data = {};
    })
    .addCase(addDataAllCoachs, (state, { payload }) => {
      state.allCoachs = payload;
    }),
);
