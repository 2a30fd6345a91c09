/** The backend sends the same id as a number in one answer and as a text in another. */
export type Id = string | number;

/**
 * A shop has a number, which customers and addresses know, and an id inside the backend. Answers
 * call either of them `shop_id`, so the two are kept apart here; plain ids and texts fit both.
 */
export type ShopNo = Id & { readonly __shop?: 'number' };
export type ShopId = Id & { readonly __shop?: 'id' };

/** 1, "1", true, "true" ... and their opposites, depending on the answer. */
export type Flag = boolean | number | string | null | undefined;

/** A number or its decimal text, such as a price or a count of minutes. */
export type Numeric = number | string;

/** A record of an answer of which no field is certain. */
export type ServerRecord = Record<string, unknown>;

/** What a completed request gives back. */
export interface Answer<T = unknown> {
  data: T;
  status: number;
  headers: ServerRecord;
  /** The request as it was sent. */
  config: ServerRecord;
}

/** Most answers carry their payload one level down, some with a status of its own. */
export interface Payload<T> {
  data: T;
  status_code?: Numeric;
  message?: string;
  errors?: string;
}

/** Body of a refusal. `ErrorDetail` is a text or a record of field errors. */
export interface ErrorBody {
  ErrorTitle?: string;
  ErrorDetail?: string | Record<string, string | string[]>;
  Error?: ServerRecord;
  message?: string;
}
