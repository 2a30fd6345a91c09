import { useState } from 'react';
import { View } from 'react-native';

import { Images } from '@/resources/images';

import { BarCode } from '../BarCode';
import { MainButton, SecondaryButton } from '../Button';
import { CheckBoxComponent } from '../CheckBoxComponent';
import { HighlightText } from '../HighlightText';
import { HtmlText } from '../HtmlText';
import { ImageView } from '../ImageView';
import { Line } from '../Line';
import { LoadingComponent } from '../Loading';
import { EmptyState, LoadState } from '../LoadState';
import { MemberCardFace } from '../MemberCardFace';
import { NavBar } from '../NavBar';
import { NoticeBox } from '../NoticeBox';
import { PriceText } from '../PriceText';
import { RadioButton } from '../RadioButton';
import { SegmentedTabs } from '../SegmentedTabs';
import { Stars } from '../Stars';
import { Text } from '../Text';
import { Sample } from './Sample';

const nothing = () => undefined;

const html = `<h3>ご利用にあたって</h3><p>施術の<strong>10分前</strong>までにお越しください。<br>
<span style="color:#ED4901">当日の変更</span>はお電話で承ります。</p>
<ul><li>お着替えをご用意しています</li><li>駐車場は<a href="https://example.com/">近くの有料駐車場</a>をご利用ください</li></ul>
<script>alert(1)</script><p style="text-align:center">ご来店をお待ちしています</p>`;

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
        <MainButton label="予約を確定する" disable />
        <MainButton label="予約を確定する" loading />
        <SecondaryButton label="予約内容を変更する" onPress={nothing} />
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
        <RadioButton disable={false}>現金（ご利用いただけません）</RadioButton>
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

const picture = { width: 120, height: 90, borderRadius: 8 };
