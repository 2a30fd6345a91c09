import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

import {
  getBingoDetail,
  getPopupCompleteBingo,
  registerBingoParticipation,
} from '@/data/api/campaign';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { sendOnce } from '@/data/requests/sendOnce';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useTheme } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { withOverlay } from '@/data/util/overlay';
import { showAlert } from '@/data/util/popups';
import { bodyOf, responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { BingoCompletionNotice, BingoDetail } from '@/types/content';
import { inTurn } from '@/ui/popup/turns';

import { isEarly } from './bingo.rules';
import { tellEarly, tellRewards } from './bingoNotices';

/** Null while no bingo is running, which the server tells by a refusal. */
async function readBingo(isDark: boolean): Promise<BingoDetail | null | undefined> {
  try {
    const answer = await getBingoDetail({ is_dark_mode: isDark ? 1 : 0 });
    if (!answer) return undefined;
    return responseSuccess(answer.data) ? (answer.data.data ?? null) : null;
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') return null;
    throw failure;
  }
}

async function readRewards(): Promise<BingoCompletionNotice[]> {
  const body = await bodyOf(getPopupCompleteBingo());
  return responseSuccess(body) && Array.isArray(body.data) ? body.data : [];
}

/** The running bingo, what the customer has won in it, and the way to enter. */
export function useBingo() {
  const isDark = useTheme() === 'dark';
  const bingo = useRead(`bingo ${isDark}`, () => readBingo(isDark));
  const rewards = useRead('rewards', readRewards);
  const { data } = bingo;
  const [selectedId, select] = useState<unknown>();
  const [isRefreshing, setRefreshing] = useState(false);
  const { isSending, send } = useSendingLock();

  const isFocused = useIsFocused();
  const isInFront = useRef(isFocused);
  useEffect(() => {
    isInFront.current = isFocused;
    return () => {
      isInFront.current = false;
    };
  }, [isFocused]);

  const won = rewards.data;
  const hasHeard = useRef<Promise<void>>(undefined);
  useEffect(() => {
    if (won) hasHeard.current = tellRewards(won, () => isInFront.current);
  }, [won]);

  const isTooEarly = !!data && !!won && isEarly(data);
  useEffect(() => {
    const tell = async () => {
      await hasHeard.current;
      await tellEarly(() => isInFront.current);
      if (isInFront.current) NavigationHelper.goBack();
    };
    if (isTooEarly) void tell();
  }, [isTooEarly]);

  const enter = async (bingo_ticket_id: BingoDetail['bingo_ticket_id'] = '') => {
    try {
      const isEntered = await sendOnce(`bingo ${bingo_ticket_id}`, {
        send: async () => {
          const answer = await registerBingoParticipation({ BingoCustomer: { bingo_ticket_id } });
          if (answer && !responseSuccess(answer)) throw answer;
          return answer && true;
        },
        find: async () => {
          const found = await readBingo(isDark);
          return found && (isTrue(found.is_approved) || null);
        },
        texts: { undone: t('Bingo.notEntered'), unknown: t('Bingo.maybeEntered') },
      });
      if (!isEntered) return;
    } catch (failure) {
      tellFailure(failure);
      return;
    }
    const told = inTurn((goOn) =>
      showAlert({
        title: t('Bingo.enteredTitle'),
        message: t('Bingo.entered'),
        callback: goOn,
        dismissFromBackground: false,
        showSuccessIcon: true,
        onClose: goOn,
      }),
    );
    // Also for those who follow a message instead: back here they would be asked to enter again.
    void told.then((isRead) => (isRead ? withOverlay(bingo.reload) : bingo.reload()));
  };

  return {
    bingo: data,
    status: bingo.status,
    reload: bingo.reload,
    isRefreshing,
    refresh: async () => {
      setRefreshing(true);
      await Promise.all([bingo.reload(), rewards.reload()]);
      setRefreshing(false);
    },
    selectedBingo: data?.missions?.find(({ id }) => id === selectedId),
    select,
    isSending,
    enter: () => send(() => withOverlay(() => enter(data?.bingo_ticket_id))),
  };
}
