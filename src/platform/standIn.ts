/** Follows the page of switches of the stand-in backend. Only the browser has one. */
export function followStandIn(): void {}
