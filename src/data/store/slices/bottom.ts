import { createReducer } from '@reduxjs/toolkit';

import type { BottomState } from '@/types/state';

import { updateIndexBottom } from '../actions/bottom';

const initialState: BottomState = { routeName: 'TopScreen' };

export const bottomReducer = createReducer(initialState, (builder) =>
  builder.addCase(updateIndexBottom, (state, { payload }) => {
    state.routeName = payload;
  }),
);
