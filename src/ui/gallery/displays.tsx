import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';

import { BarCode } from '../BarCode';
import { MainButton, SecondaryButton } from '../Button';
import { CheckBoxComponent } from '../CheckBoxComponent';
import { HighlightText } from '../HighlightText';
import { HtmlText } from '../HtmlText';
import { ImageView } from '../ImageView';
import { Line } from '../Line';
import { LoadingComponent } from '../Loading';
import { EmptyState, LoadState } from '../LoadState';
import {
  accentText,
  card,
  disabled,
  field,
  font,
  ground,
  hairline,
  page,
  quietText,
  radius,
  sheetBar,
  surface,
} from '../look';
import { MemberCardFace } from '../MemberCardFace';
import { NavBar } from '../NavBar';
import { NoCoupon } from '../NoCoupon';
import { NoticeBox } from '../NoticeBox';
import { PriceText } from '../PriceText';
import { RadioButton } from '../RadioButton';
import { SegmentedTabs } from '../SegmentedTabs';
import { Stars } from '../Stars';
import { SwitchRow } from '../SwitchRow';
import { Text } from '../Text';
import { Sample } from './Sample';

const nothing = () => undefined;

const html = `<h3>ご利用にあたって</h3><p>施術の<strong>10分前</strong>までにお越しください。<br>
<span style="color:#ED4901">当日の変更</span>はお電話で承ります。</p>
<ul><li>お着替えをご用意しています</li><li>駐車場は<a href="https://example.com/">近くの有料駐車場</a>をご利用ください</li></ul>
<script>alert(1)</script><p style="text-align:center">ご来店をお待ちしています</p>`;

const texts = {
  note: '12 注記・補足',
  small: '13 住所や距離など',
  body: '15 本文 肩こり・腰痛に',
  heading: '17 見出し ご予約内容',
  title: '20 画面の題名',
  display: '24 金額や時刻',
} satisfies Record<keyof typeof font, string>;

/** The values that all screens share. */
export function LookSection() {
  const styles = useStyles(sheet);
  return (
    <>
      <Sample name="font">
        {Object.entries(texts).map(([size, text]) => (
          <Text key={size} style={{ fontSize: font[size as keyof typeof font] }}>
            {text}
          </Text>
        ))}
      </Sample>
      <Sample name="accentText, quietText">
        <Text style={styles.accent}>空き時間を見る</Text>
        <Text style={styles.quiet}>渋谷駅から徒歩3分</Text>
      </Sample>
      <Sample name="page, ground, surface, sheetBar, field, disabled">
        <View style={styles.grounds}>
          {(['page', 'ground', 'surface', 'sheetBar', 'field', 'disabled'] as const).map((name) => (
            <View key={name} style={[styles.swatch, styles[name]]} />
          ))}
        </View>
      </Sample>
      <Sample name="card">
        <View style={styles.card}>
          <Text style={styles.cardTitle}>渋谷道玄坂店</Text>
          <Text style={styles.quiet}>東京都渋谷区道玄坂2-10-7</Text>
        </View>
      </Sample>
    </>
  );
}

export function BaseSection() {
  return (
    <>
      <Sample name="NavBar">
        <NavBar title="店舗詳細" />
        <NavBar
          title="お客様情報の変更とメールマガジンの受信設定について"
          leftItems="キャンセル"
          rightItems={[{ key: 'save', title: '保存', onPress: nothing }]}
        />
        <NavBar home nothing />
      </Sample>
      <Sample name="Text, HighlightText, Line">
        <Text>肩こり・腰痛に60分のボディケア</Text>
        <HighlightText searchWords={['60分']} highlightStyle={{ fontWeight: 'bold' }}>
          肩こり・腰痛に60分のボディケア
        </HighlightText>
        <Line />
      </Sample>
      <Sample name="MainButton, SecondaryButton">
        <MainButton label="予約を確定する" onPress={nothing} />
        <MainButton label="予約を確定する" onPress={nothing} disable />
        <MainButton label="予約を確定する" onPress={nothing} loading />
        <SecondaryButton label="予約内容を変更する" onPress={nothing} />
        <SecondaryButton label="予約内容を変更する" icon="angle-left" onPress={nothing} disable />
        <SecondaryButton label="予約内容を変更する" onPress={nothing} loading />
      </Sample>
      <Sample name="NoticeBox">
        <NoticeBox title="ご確認ください">
          予約時間の変更は、ご来店の2時間前まで承ります。それ以降はお電話ください。
        </NoticeBox>
      </Sample>
      <Sample name="HtmlText">
        <HtmlText html={html} />
      </Sample>
    </>
  );
}

export function StateSection() {
  return (
    <>
      <Sample name="LoadState: loading">
        <LoadState status="loading" onRetry={nothing} />
      </Sample>
      <Sample name="LoadState: error">
        <LoadState status="error" onRetry={nothing} />
      </Sample>
      <Sample name="EmptyState">
        <EmptyState
          image={Images.SEARCH_NO_DATA}
          title="条件に合う店舗がありません"
          description="日時や場所を変えて、もう一度お探しください。"
          button="条件を変更する"
          onPress={nothing}
        />
      </Sample>
      <Sample name="NoCoupon">
        <NoCoupon
          title="現在ご利用できる"
          title2="クーポンはございません。"
          underTitle="新しいクーポンが配布されるまで"
          underTitle2="お待ちください。"
        />
      </Sample>
      <Sample name="LoadingComponent">
        <View style={{ height: 140 }}>
          <LoadingComponent />
        </View>
      </Sample>
    </>
  );
}

export function MarkSection() {
  const [tab, setTab] = useState('future');
  const [rate, setRate] = useState(3);
  const [choice, setChoice] = useState(1);
  const [isOn, setOn] = useState(true);
  return (
    <>
      <Sample name="SegmentedTabs">
        <SegmentedTabs
          active={tab}
          onChange={setTab}
          items={[
            { key: 'future', label: 'ご予約', badge: 2 },
            { key: 'past', label: '過去の履歴' },
            { key: 'cancelled', label: 'キャンセル' },
          ]}
        />
      </Sample>
      <Sample name="RadioButton">
        <RadioButton disable selected={choice === 1} onPress={() => setChoice(1)}>
          チャージポイント
        </RadioButton>
        <RadioButton
          disable
          unHiddenInfor
          selected={choice === 2}
          onPress={() => setChoice(2)}
          showNumberCard="**** **** **** 1234"
          showTextInfor="有効期限 2028/04"
        >
          クレジットカード
        </RadioButton>
        <RadioButton onPress={nothing} disable={false}>
          現金（ご利用いただけません）
        </RadioButton>
      </Sample>
      <Sample name="SwitchRow">
        <SwitchRow label="足つぼ希望" value={isOn} onChange={setOn} />
        <SwitchRow label="プレミアムマットレス" value={false} onChange={nothing} disabled />
      </Sample>
      <Sample name="CheckBoxComponent">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <CheckBoxComponent />
          <CheckBoxComponent isSelected />
        </View>
      </Sample>
      <Sample name="Stars">
        <Stars value={4.5} />
        <Stars value={rate} size={32} onChange={setRate} />
      </Sample>
      <Sample name="PriceText">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <PriceText price={6600} />
          <PriceText price={6600} hidden />
          <PriceText price={null} />
        </View>
      </Sample>
    </>
  );
}

export function CardSection() {
  return (
    <>
      <Sample name="MemberCardFace">
        <MemberCardFace membersCardNo="2780012345678" created="2023-04-01 10:00:00" />
      </Sample>
      <Sample name="BarCode">
        <BarCode value="GIFT-0042" />
      </Sample>
      <Sample name="ImageView: picture, failed address">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <ImageView source={Images.APP_LOGO} resizeMode="contain" style={picture} />
          <ImageView source={{ uri: '/missing.jpg' }} style={picture} />
        </View>
      </Sample>
    </>
  );
}

const sheet = createDynamicStyle({
  accent: { fontSize: font.small, color: accentText },
  quiet: { fontSize: font.small, color: quietText },
  grounds: { flexDirection: 'row', gap: 8 },
  swatch: {
    flex: 1,
    height: 44,
    borderWidth: 1,
    borderColor: hairline,
    borderRadius: radius.field,
  },
  page: { backgroundColor: page },
  ground: { backgroundColor: ground },
  surface: { backgroundColor: surface },
  sheetBar: { backgroundColor: sheetBar },
  field,
  disabled: { backgroundColor: disabled.ground },
  card: { ...card, marginHorizontal: 0, padding: 16, gap: 4 },
  cardTitle: { fontSize: font.heading, fontWeight: 'bold' },
});

const picture = { width: 120, height: 90, borderRadius: 8 };
