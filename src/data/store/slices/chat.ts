import { createReducer } from '@reduxjs/toolkit';

import type { ChatState } from '@/types/state';

import { clearAllDataAuth } from '../actions/auth';
import {
  failChatListAction,
  getShopReservationAction,
  updateChatIntervalValueAction,
  updateChatListAction,
  updateLoadingChatListAction,
  updateStatusCallApiChat,
} from '../actions/chat';

const noShops: ChatState['shopReservation'] = { reservations: [], orders: [] };

const initialState: ChatState = {
  chatList: [],
  hasFailed: false,
  completeCallApiChat: 1,
  refreshing: 0,
  shopReservation: noShops,
};

export const chatReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(updateChatListAction, (state, { payload }) => {
      state.chatList = payload;
      state.hasFailed = false;
    })
    .addCase(failChatListAction, (state) => {
      state.hasFailed = true;
    })
    .addCase(updateLoadingChatListAction, (state, { payload }) => {
      state.refreshing = payload;
    })
    .addCase(updateChatIntervalValueAction, (state, { payload }) => {
      state.timeInterval = payload;
    })
    .addCase(getShopReservationAction, (state, { payload }) => {
      const reservations = payload?.reservations ?? [];
      const booked = new Set(reservations.map((shop) => String(shop.shop_id)));
      const orders = (payload?.orders ?? []).filter((shop) => !booked.has(String(shop.shop_id)));
      state.shopReservation = { reservations, orders };
    })
    .addCase(updateStatusCallApiChat, (state, { payload }) => {
      state.completeCallApiChat = payload;
    })
    .addCase(clearAllDataAuth, (state) => {
      state.chatList = [];
      state.hasFailed = false;
      // A load under way ends with its customer.
      state.refreshing = 0;
      state.shopReservation = noShops;
    }),
);
