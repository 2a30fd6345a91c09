/** Thrown by an area; the customer reads title and detail. */
export class Refusal extends Error {
  constructor(
    readonly detail: string | string[] | Record<string, unknown>,
    readonly options: {
      title?: string;
      error?: Record<string, unknown>;
      status?: number;
      /** These two tell the app what to do next. */
      statusId?: number;
      messageId?: string;
    } = {},
  ) {
    super(typeof detail === 'string' ? detail : JSON.stringify(detail));
  }

  body() {
    return {
      ErrorTitle: this.options.title ?? 'エラー',
      ErrorDetail: this.detail,
      ...(this.options.error && { Error: this.options.error }),
      ...(this.options.statusId && { StatusId: this.options.statusId }),
      ...(this.options.messageId && { message_id: this.options.messageId }),
    };
  }
}
