export const pointTexts = {
  PointHistory: {
    gained: '取得',
    spent: '消費',
    expired: '失効',
    before: '{{date}}以前のポイント',
    expires: '有効期限 {{date}}',
    now: '{{time}}現在',
    failed: 'ポイントの履歴を読み込めませんでした。',
    batchesFailed: 'チャージポイントの有効期限を読み込めませんでした。',
  },
} as const;
