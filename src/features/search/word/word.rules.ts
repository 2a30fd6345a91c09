import { t } from '@/resources/translator';
import type { ParamSearchDetail } from '@/types/state';

/** What the box shows of a typed text, and the word that shops are suggested for. */
export function typedWord(text: string, allowSpace: boolean) {
  const kept = allowSpace ? text : text.trim().replace(/ /g, '');
  const shown = kept.replace(/\s+/g, ' ');
  return { shown, asked: shown.trim(), isEmpty: !kept };
}

/** The conditions for a word; two of the suggested ones stand for something else. */
export function wordConditions(word: string): ParamSearchDetail {
  if (word === t('SearchLocation.favorite_store')) return { freeword: '', favorite_shop: '1' };
  const isAll = word === t('SearchLocation.all_store');
  return { freeword: isAll ? '' : word.trim(), favorite_shop: '' };
}

/** The first page of a search by word in all prefectures. */
export const keywordPage: ParamSearchDetail = { pref_ids: '', offset: 0, limit: 10 };
