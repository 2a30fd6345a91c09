/** The choice of a menu. */
export const menuTexts = {
  MenuChoice: {
    none: 'メニューがありません',
    noneHint: 'この日時に選べるメニューが見つかりませんでした。',
    lastUsed: '前回利用',
    gone: '※こちらのメニューは選択いただけません',
    chosen: '選択中のメニュー',
    options: 'オプション',
    noOptions: 'なし',
    total: '合計金額',
    next: '進む',
    splitHint: '施術を希望されるメニューの\n配分を設定してください。',
    splitInvalid:
      '※もみほぐしを希望されない場合は30分以上のメニューが1つ以上含まれている必要があります。',
    bodyNote: '※このメニューは分数が自動調整されます',
    set: '設定する',
    less: '減らす',
    more: '増やす',
  },
};
