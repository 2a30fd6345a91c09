export const ticketTexts = {
  HeldTickets: {
    title: '施術回数券一覧',
    list: '一覧',
    obtained: '取得日',
    held: '保有枚数',
    one: '1枚',
    none: '所持している回数券はありません',
  },
  GiveTicket: {
    title: 'パスワード設定',
    text: 'この回数券の受け取りに使う数字4桁のパスワードを設定してください。',
    set: '受け取り用パスワードを設定する',
    doneTitle: '設定完了',
    doneText: '回数券の受け取りパスワードを設定しました。次の画面で送信方法を選択します。',
    failedTitle: '設定エラー',
    failedText: '回数券の受け取りパスワードを設定に失敗しました。パスワード設定画面へ戻ります。',
    missingTitle: '回数券不足',
    missingText:
      '該当の回数券が見つかりません。再度一覧を開き直しお持ちの回数券をお確かめください。',
    message:
      'べるもら店舗で利用できる回数券を送ります。下記URLからアプリを開いて受け取り用パスワードを入力してクーポンとしてお使いください。 (URLは{{days}}日間有効) \n {{url}}',
  },
  ReceiveTicket: {
    title: 'パスワード入力',
    text: '回数券が届きました。回数券の受け取りパスワードを入力してください。',
    password: '受け取りパスワード',
    receivedTitle: '受け取り完了',
    receivedText: '回数券を受け取りました。クーポンページで受け取った回数券をご確認いただけます。',
    expiredTitle: '有効期限切れ',
    expiredText: '回数券受け取りのURLの有効期限が切れています。送り主様に再送付をご依頼ください。',
    failedTitle: '受け取り失敗',
    lockedText: '間違ったパスワードを複数回入力されたのでURLを無効としました。',
    usedText:
      '送信者様がすでに回数券をご利用のようです。一度ご確認いただきますようお願いいたします。',
    wrongTitle: '認証失敗',
    wrongText: 'パスワードが間違っています。3回間違えるとURLが無効となります。',
    again: 'パスワード入力画面へ戻る',
  },
} as const;
