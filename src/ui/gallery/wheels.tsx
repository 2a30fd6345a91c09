import { useRef, useState } from 'react';

import { scale } from '@/resources/metrics';

import type { SheetHandle } from '../Sheet';
import { SheetHeader } from '../SheetHeader';
import { Text } from '../Text';
import { ModalPickerComponent } from '../wheel/ModalPickerComponent';
import { MultiPickerComponent } from '../wheel/MultiPickerComponent';
import { Opener, Sample } from './Sample';

const entry = (label: string) => ({ value: label, label });
const nothing = () => undefined;
const days = ['今日', '1月7日（木）', '1月8日（金）', '1月9日（土）', '1月10日（日）'].map(entry);
const times = Array.from({ length: 12 }, (_, index) => entry(`${index + 10}:00`));
const prefectures = ['北海道', '東京都', '神奈川県', '愛知県', '大阪府', '福岡県'].map(entry);

export function WheelSection() {
  const sheet = useRef<SheetHandle>(null);
  const [chosen, setChosen] = useState({
    day: days[0].label,
    time: times[2].label,
    place: '東京都',
  });
  return (
    <>
      <Sample name="MultiPickerComponent">
        <MultiPickerComponent
          height={scale(210)}
          dataLeft={days}
          dataRight={times}
          initialScrollIndexRight={2}
          activeLeftItem={({ item }) => setChosen((old) => ({ ...old, day: item.label }))}
          activeRightItem={({ item }) => setChosen((old) => ({ ...old, time: item.label }))}
        />
        <Text>{`${chosen.day} ${chosen.time} ${chosen.place}`}</Text>
      </Sample>
      <Sample name="SheetHeader">
        <SheetHeader
          cancel={{ label: 'キャンセル', onPress: nothing }}
          done={{ label: 'OK', onPress: nothing }}
        />
      </Sample>
      <Sample name="ModalPickerComponent">
        <Opener label="都道府県を選ぶ" onPress={() => sheet.current?.open()} />
        <ModalPickerComponent
          modalPickerRef={sheet}
          label="都道府県"
          data={prefectures}
          initialScrollIndex={1}
          activeItem={({ item }) => setChosen((old) => ({ ...old, place: item.label }))}
          onPress={() => sheet.current?.close()}
        />
      </Sample>
    </>
  );
}
