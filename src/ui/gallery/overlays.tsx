import { useState } from 'react';
import { Image, View } from 'react-native';

import { showConfirmDuplicateBooking, showModalBooking } from '@/data/booking/bookingPopups';
import {
  dismissPopup,
  setLoadingGlobal,
  showAlertHighlightText,
  showConfirm,
  showError,
  showFullModal,
  showNotifyMessage,
  showSuccess,
} from '@/data/util/popups';
import { Images } from '@/resources/images';

import { CoachComponent } from '../CoachComponent';
import { ModalMessageAction } from '../dialogs/ModalMessageAction';
import { TextWarning } from '../dialogs/TextWarning';
import { HeaderCoach } from '../HeaderCoach';
import { PhotoViewer } from '../PhotoViewer';
import { Opener, Sample } from './Sample';

const popups: Record<string, () => void> = {
  alert: () => showSuccess('', '予約を受け付けました。'),
  error: () =>
    showError('エラー', '選択した時間はすでに予約が入っています。別の時間をお選びください。'),
  confirm: () =>
    showConfirm({
      title: 'ご予約のキャンセル',
      message: '1月8日（金）14:00 60分コース',
      buttons: ['いいえ', 'はい'],
      showNoticeIcon: true,
      subTitle: 'この予約をキャンセルしますか？',
      messageInBox: true,
    }),
  highlight: () =>
    showAlertHighlightText({
      title: 'お知らせ',
      message: 'ポイントの有効期限は3月31日です',
      searchWords: ['3月31日'],
    }),
  message: () =>
    showFullModal(
      <ModalMessageAction
        isNoticeError
        message="決済できませんでした。\nカードの残高をご確認ください。"
        message2="予約はまだ確定していません。"
      />,
      dismissPopup,
    ),
  duplicate: () =>
    showConfirmDuplicateBooking({
      title: '予約の重複',
      subTitle: 'ご希望の時間帯で、すでにご予約をいただいております。',
      message: '2027/01/08(金) 14:00 ～15:00',
      buttons: ['そのまま予約する', '予約時間を選び直す', '変更しないで戻る'],
    }),
  choice: () =>
    showModalBooking({
      title: 'セラピストの指名',
      subTitle: 'ご希望をお選びください',
      buttons: ['セラピストを指名しない', '前回のセラピストを選ぶ', 'セラピストを選ぶ'],
    }),
  banner: () => showNotifyMessage('キャンセル待ちを削除しました', '', false),
  loading: () => {
    setLoadingGlobal(true);
    setTimeout(() => setLoadingGlobal(false), 2000);
  },
};

export function PopupSection() {
  return (
    <>
      <Sample name="Popup, BannerHost, LoadingModalGlobal">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {Object.entries(popups).map(([name, open]) => (
            <Opener key={name} label={name} onPress={open} />
          ))}
        </View>
      </Sample>
      <Sample name="TextWarning">
        <TextWarning title="※ご利用可能なポイントを超えています" />
      </Sample>
    </>
  );
}

const addressOf = (picture: typeof Images.APP_LOGO) => Image.resolveAssetSource?.(picture)?.uri;

const slides = [Images.GUIDANCE_LIGHT_1, Images.GUIDANCE_LIGHT_2, Images.GUIDANCE_LIGHT_3].map(
  (picture) => addressOf(picture) ?? (picture as { uri?: string }).uri ?? '',
);

export function GuideSection() {
  const [open, setOpen] = useState('');
  const close = () => setOpen('');
  return (
    <>
      <Sample name="HeaderCoach">
        <HeaderCoach
          show
          data={{ id: 40, title: 'アプリの使い方が新しくなりました。タップしてご覧ください。' }}
          onShowModal={() => setOpen('guide')}
          onClose={close}
        />
      </Sample>
      <Sample name="CoachComponent, PhotoViewer">
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <Opener label="guide" onPress={() => setOpen('guide')} />
          <Opener label="photos" onPress={() => setOpen('photos')} />
        </View>
      </Sample>
      {open === 'guide' && <CoachComponent data={slides} onClose={close} />}
      <PhotoViewer
        visible={open === 'photos'}
        onClose={close}
        index={1}
        photos={slides.map((uri, index) => ({ uri, caption: `店内の様子 ${index + 1}` }))}
      />
    </>
  );
}
