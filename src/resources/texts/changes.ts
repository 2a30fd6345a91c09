/** Of the screens that change a reservation. */
export const changesTexts = {
  ChangeReservation: {
    title: '変更希望項目の選択',
    time: '日時・指名などの変更',
    timeHint: '予約日・時間・施術時間・指名の変更',
    persons: '人数変更',
    menu: 'メニュー変更',
    coupons: 'クーポン適用・変更',
    couponsFailed: 'クーポンを読み込めませんでした',
    leave: '変更しない',
  },
  ConfirmChange: {
    menu: 'メニュー',
    others: '、他{{value}}名',
    coupons: 'クーポン適用',
    noCoupons: '適用なし',
    changeCoupons: 'クーポンを適用・変更する',
    couponsNote: 'クーポンはご利用状況により会計時にご利用\nいただけない場合がございます。',
    send: '変更する',
    couponsReleased: 'クーポン解除',
    couponsReleasedHint:
      '予約内容が変更されたため、設定されていたクーポンが解除されました。クーポンご利用希望の場合は再度設定してください。',
  },
  ChangePersons: {
    title: 'ご予約人数を変更する',
    notice:
      '人数の変更は、同行者様の人数を減らす場合に限り受付しております。人数を増やす場合は、新たなご予約をお願いいたします。',
    representative: '代表者様',
    companion: 'ドウコウシャサマ{{value}}',
    total: '合計金額 : {{value}}円',
    remove: '選択した予約を削除する',
    question: 'こちらの予約をキャンセルします か?',
  },
  ExtendTreatment: {
    current: '現在のご予約: {{value}}',
    band: '+{{minutes}}分延長する (+{{price}}円)',
    earlier: '開始時間を早めて延長',
    later: '開始時間を変えずに延長',
    mattress: 'オプションを追加する',
    notLonger: '延長しない',
    notAdded: '追加しない',
    title: '予約変更',
    question: '予約内容を変更しますか?',
    before: '変更前',
    after: '変更後',
    premiumMattress: 'プレミアムマットレス',
    price: '{{value}}円',
    doneTitle: '予約更新完了',
    longerDone: '施術分数が延長されました。\n※延長対象はもみほぐしのみです。',
    longerFailed:
      'ご希望のお時間に他のお客様 からのご予約が入ったため 施術時間を延長できませんでした。\n※延長前の予約に影響はあり ません。',
    mattressDone: 'オプション（プレミアムマットレス）が追加されました。',
    mattressFailed:
      '他のお客様のご予約が入ったため、プレミアムマットレスを追加することができませんでした。',
  },
} as const;
