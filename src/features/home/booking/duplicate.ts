/** What the server names when the customer already has a reservation at that time. */
export function duplicateOf(failure: unknown): { data?: unknown; data_duplicate?: string } {
  const detail = (failure as { data?: { ErrorDetail?: unknown } } | null)?.data?.ErrorDetail;
  return typeof detail === 'object' && detail ? detail : {};
}
