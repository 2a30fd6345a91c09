import { FlashList, type FlashListProps } from '@shopify/flash-list';
import type { ReactElement } from 'react';

import { flattened, type FlatRow, type Section } from './list.rules';

interface Props<S extends Section<R>, R> extends Omit<
  FlashListProps<FlatRow<S, R>>,
  'data' | 'renderItem' | 'keyExtractor' | 'getItemType' | 'stickyHeaderIndices'
> {
  sections: readonly S[];
  renderHeader: (section: S) => ReactElement;
  renderRow: (row: R) => ReactElement | null;
}

/** Sections in one list, each heading pinned until the next one comes. Only what is in sight is drawn. */
export function StickySectionList<S extends Section<R>, R extends { kind: string; key: string }>({
  sections,
  renderHeader,
  renderRow,
  ...list
}: Props<S, R>) {
  const { rows, headers } = flattened<S, R>(sections);
  return (
    <FlashList
      {...list}
      data={rows}
      stickyHeaderIndices={headers}
      keyExtractor={({ section, row }) => (row ? `${row.kind} ${row.key}` : section.name)}
      getItemType={({ row }) => row?.kind ?? 'header'}
      renderItem={({ item: { section, row } }) => (row ? renderRow(row) : renderHeader(section))}
    />
  );
}
