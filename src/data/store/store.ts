import { combineReducers, configureStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';

import { registerStore } from '@/data/access';

import { persistor, restoreSlices } from './savedSlices';
import { authReducer } from './slices/auth';
import { bottomReducer } from './slices/bottom';
import { chatReducer } from './slices/chat';
import { coachReducer } from './slices/coach';
import { searchReducer } from './slices/search';
import { stackReducer } from './slices/stack';
import { rootSaga } from './tasks/rootSaga';

export const rootReducer = combineReducers({
  stack: stackReducer,
  auth: authReducer,
  bottom: bottomReducer,
  search: searchReducer,
  chat: chatReducer,
  coach: coachReducer,
});

export const sagaMiddleware = createSagaMiddleware();

export const store = configureStore({
  reducer: (state: ReturnType<typeof rootReducer> | undefined, action) =>
    state && restoreSlices.match(action)
      ? { ...state, ...action.payload }
      : rootReducer(state, action),
  // Actions carry callbacks and dates.
  middleware: (defaults) =>
    defaults({ serializableCheck: false, immutableCheck: { warnAfter: 1000 } }).concat(
      sagaMiddleware,
    ),
});

registerStore(store);
void persistor.start(store);
sagaMiddleware.run(rootSaga);

export { persistor };
