import { createAction } from '@reduxjs/toolkit';

import { ActionTypes } from '../actionTypes';

/** Records the root route of the tab in use. */
export const updateIndexBottom = createAction<string>(ActionTypes.Bottom.UPDATE_INDEX_BOTTOM);
