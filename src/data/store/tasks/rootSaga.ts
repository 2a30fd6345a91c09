export function* rootSaga() {}
