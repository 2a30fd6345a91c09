import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { View } from 'react-native';

import { useLoading } from '@/data/requests/useLoading';
import { useAppSelector } from '@/data/store/hooks';
import { t } from '@/resources/translator';
import type { GiftCardTabCounts } from '@/types/state';
import { ModalMessage } from '@/ui/dialogs/ModalMessage';
import { LoadingComponent, EmptyState, LoadState } from '@/ui/UiKit';

import { useModalMessage } from '../purchase/useModalMessage';
import { ModalBarCode } from './ModalBarCode';
import { ModalConfirm } from './ModalConfirm';
import type { ListKind, Purchase } from './purchase.rules';
import { PurchaseRow } from './PurchaseRow';
import { ResendQuestion } from './ResendQuestion';
import { useGiftCardSending } from './useGiftCardSending';
import type { usePurchases } from './usePurchases';
import { useReissue } from './useReissue';

export interface PurchaseListProps {
  purchases: ReturnType<typeof usePurchases>;
  /** For when nobody knows what has become of it. */
  onReload: () => void;
}

/** How many there are, as far as that is known. */
const counts: Record<ListKind, keyof GiftCardTabCounts> = {
  all: 'resValueAll',
  unsent: 'resValuePurchased',
  sent: 'resValueResend',
};

/** Bought cards, each with its bar code, and the way to whoever it is for. */
export function PurchaseList({
  purchases,
  onReload,
  kind,
}: PurchaseListProps & { kind: ListKind }) {
  const { items, status, reload, loadMore } = purchases;
  const isKnownEmpty = useAppSelector(
    ({ stack: { nameTabView } }) => !!nameTabView && nameTabView[counts[kind]] === 0,
  );
  const { isLoading, load } = useLoading();
  const [coded, setCoded] = useState<Purchase>();
  const [asked, setAsked] = useState<Purchase>();
  const Question = kind === 'sent' ? ResendQuestion : ModalConfirm;
  const message = useModalMessage(onReload);
  const send = useGiftCardSending(load);
  const reissue = useReissue({ load, onFailure: message.tellFailure });

  return (
    <View style={{ flex: 1 }}>
      {items.length > 0 ? (
        <FlashList
          data={items}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <PurchaseRow
              purchase={item}
              list={kind}
              load={load}
              onShowCode={setCoded}
              onSend={send}
              onResend={setAsked}
            />
          )}
          onEndReached={loadMore}
          onEndReachedThreshold={0.5}
          ListFooterComponent={<View style={{ height: 24 }} />}
        />
      ) : (
        <LoadState
          status={status === 'ready' || (status === 'loading' && isKnownEmpty) ? 'empty' : status}
          onRetry={reload}
          empty={<EmptyState title={t('BuyGiftCardChargePoint.messageNotData')} />}
        />
      )}
      {isLoading && <LoadingComponent />}
      <ModalBarCode
        setShowPopup={!!coded}
        numberGiftCard={coded?.gift_card_number}
        closeModal={() => setCoded(undefined)}
      />
      <Question
        setShowPopup={!!asked}
        closeModal={() => setAsked(undefined)}
        openShare={() => {
          setAsked(undefined);
          if (asked) void reissue(asked);
        }}
      />
      <ModalMessage {...message.props} />
    </View>
  );
}
