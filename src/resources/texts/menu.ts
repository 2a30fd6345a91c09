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
    splitMissing: '※この配分のコースはございません。ほかの配分をお選びください。',
    bodyNote: '※このメニューは分数が自動調整されます',
    set: '設定する',
    less: '減らす',
    more: '増やす',
  },
  MenuShop: {
    title: 'メニュー選択',
    titleOfPerson: 'メニュー選択 ({{value}}人目)',
    forAll:
      '同行者様含め皆様同じメニューが予約されます。\nおひとり様ずつメニューを設定する場合は予約完了後の画面で変更が可能です。',
    partnerTitle: 'メニューについて',
    partner:
      '当店はあさぎスポーツとの提携店のため、べるもらにはないメニューをご用意しております。べるもらとあさぎスポーツの研修を受けたセラピストが施術いたします。',
    attention: '注意',
    notListed:
      '個別で選択したメニューが解除されます。現在もみほぐしが選択されていますのでご注意ください。',
    options: '追加オプションメニュー',
    from: '税込 {{value}}円～',
    again: '前回と同じ内容で予約する',
    orderGone: 'このメニューでは予約できません。新たにメニューを選びなおしてください',
    open: '開く',
    close: '閉じる',
  },
};
