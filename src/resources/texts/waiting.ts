export const waitingTexts = {
  SpecialWarning: {
    title_popup_off_notify: 'ご確認ください',
    message_popup_off_notify:
      '通知の設定がオフのため、キャンセル待ち設定ができません。設定しますか？',
    header_notification_settings: 'キャンセル待ち条件設定',
    cancel: 'キャンセル',
    notification_settings: '設定',
    following_conditions: '次の条件で利用可能なお席ができたらプッシュ通知でお知らせします。',
    name: '名',
    reservable_time_title: '予約時間を選ぶ',
    textTime: '施術開始希望時間',
    delete: '削除する',
    modify: '変更する',
    delete_popup_title: 'お知らせの削除',
    delete_popup_des:
      'このお知らせを削除しますか？削除すると通知を受け取ることができなくなります。',
    notice_has_been_deleted: 'このお知らせは削除されました。',
    notice_has_been_modify: 'このお知らせは変更されました。',
    title_popup_remind_set_alert: '通知内容変更',
    message_popup_remind_set_alert:
      'すでにこの店舗はキャンセル待ち通知が設定されています。通知内容を変更しますか？',
    txtCompleteSettingWaitBooking: 'キャンセル待ち設定が完了しました',
    txtBookingNotDone: 'ご予約はまだ完了しておりません',
    txtNoteBookingNotDone:
      'ご希望の時間帯には空き時間がないため、予約は完了しておりません。キャンセルが発生しても自動で予約は成立しません。',
    txtNote:
      '・こちらの条件に合う予約可能な時間が発生しましたら、アプリにて通知いたします。\n・キャンセルが発生しても自動で予約は成立しません。通知が来ましたら、通常通りご予約をお取りいただく必要があります。',
    txtGoBack: '戻る',
    titleNote: '※注意事項※',
  },
  modalOnAlert: {
    descriptionTop: '通知設定がオフになっています',
    descriptionBottom: '空席が出た場合に通知をご希望の場合は、通知設定をオンにしてください。',
    textTouch: '設定ページへ行く',
    textCancel: '戻る',
  },
} as const;
