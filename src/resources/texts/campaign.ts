export const campaignTexts = {
  Survey: {
    duration: 'アンケート実施期間',
    note: '※アンケートにお答えいただけるのはお一人様1回限りとさせていただきます。',
    backHome: '戻る',
    nameModalSurveyID: 'アンケートIDを入力してください',
    idCustomer: 'IDを入力',
    submitIdCustomer: 'アンケートに回答する',
    cancel: 'キャンセル',
    welcome1: 'お客様アンケート',
    welcome2: 'アンケートに答えて',
    titlepoint1: 'ご協力のお願い',
    titlepoint2: 'ポイントGET！',
    titleNoSurvey: '実施中のアンケートがありません。次回の実施までお待ちください。',
  },
  Questionnaire: {
    title: 'アンケート',
    choose: '回答を選択してください',
    missing: '回答をご選択ください',
    unanswered: '未回答',
  },
  popupMarathon: {
    titleHeader: '\u3000ご来店ありがとうございます。\n ＼ 施術終了後のマラソン回数のお知らせ ／',
    networkError: 'ネットワーク接続がありません。インターネット接続を確認してください。',
  },
} as const;
