export const messagesTexts = {
  News: {
    news: 'ニュース',
    media_information: 'メディア情報',
    store_information: '店舗情報',
  },
  NewDetailScreen: {
    back_to_index: '一覧にもどる',
  },
  Notification: {
    coupon_campaign_information: 'クーポン・キャンペーン情報',
    other_notices: 'その他のお知らせ',
    notification: 'お知らせ',
    coupon_barcode: 'クーポンを確認する',
    mark_all_as_read: 'すべて既読にする',
  },
  chatScreen: {
    enter_your_inquiry: 'お問い合わせ内容を入力',
    channel_chat_closed: 'このチャットは終了したため、返信することができません。',
    no_chat_item: '現在チャット履歴がございません。',
    select_a_store_name_and_start_chatting: '店舗名を選択しチャットを開始して下さい',
    therapist: '担当セラピスト: {{value}}',
    minutes: '{{value}} 分',
    msgWarning:
      'べるもら店舗からご連絡(ご予約時間にお見えにならない場合・忘れ物があった場合など)した場合のみご利用が可能です。今後も機能追加をしてまいりますが、ご予約の変更等取消等「予約履歴」タブよりお願いします。',
    notcontactStore: '予約情報が無いため、店舗へは連絡できません。',
    here: 'こちら',
    inquiry: 'お問い合わせ',
    mgsTemplateChatBot:
      'こんにちは。  \nべるもらshop_nameへようこそ。  \nご質問したい内容を以下からご選択ください。',
    mgsTemplateNoChatBot: 'この店舗はCHAT BOTの機能がサポートされておりません',
    customers_cannot_chat_with_this_store: 'この店舗へはお客様からチャットすることが出来ません。',
  },
} as const;
