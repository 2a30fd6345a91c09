import { createAction } from '@reduxjs/toolkit';

import type { ChatChannel, ChatShops, LoadState } from '@/types/state';

import { ActionTypes } from '../actionTypes';

const { Chat } = ActionTypes;

/** Loads the customer's channels and starts to look for new messages. */
export const getChatListAction = createAction(Chat.GET_CHAT_LIST);
/** Looks for new messages again and again, with the given milliseconds between. */
export const getNewChatListAction = createAction<number | null | undefined>(Chat.GET_NEW_CHAT_LIST);
export const updateChatListAction = createAction<ChatChannel[]>(Chat.UPDATE_CHAT_LIST);
/** The list could not be read; what is known of it stays. */
export const failChatListAction = createAction(Chat.FAIL_CHAT_LIST);
export const updateLoadingChatListAction = createAction<LoadState>(Chat.UPDATE_LOADING_CHAT_LIST);
export const updateChatIntervalValueAction = createAction<number | null>(
  Chat.UPDATE_CHAT_INTERVAL_VALUE,
);
export const getShopReservationAction = createAction<Partial<ChatShops> | undefined>(
  Chat.GET_LIST_SHOP_RESERVATION,
);
export const updateStatusCallApiChat = createAction<LoadState>(Chat.UPDATE_STATUS_CALL_API_CHAT);
