import type { View } from 'react-native';

export interface FormPageHandle {
  /** Brings a part of the page into view. */
  reveal(part: View): void;
}

/** Knows where on its page each field of a form stands. */
export function createFormPlaces() {
  const parts = new Map<string, View>();
  let page: FormPageHandle | null = null;

  return {
    page: (handle: FormPageHandle | null) => {
      page = handle;
    },
    place: (field: string) => (part: View | null) => {
      if (part) parts.set(field, part);
      else parts.delete(field);
    },
    /** Brings the first of the fields into view that has a place. */
    reveal(fields: string[]) {
      const part = fields.map((field) => parts.get(field)).find(Boolean);
      if (part) page?.reveal(part);
    },
  };
}
