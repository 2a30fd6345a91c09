import { useRef } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { CheckBoxComponent } from '@/ui/CheckBoxComponent';
import { field, fieldText, placeholderText } from '@/ui/look';
import { Icon, Sheet, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

import type { AnswerOption, AnswerReport } from './answers.rules';

interface Props {
  options: readonly AnswerOption[];
  chosenId?: Id;
  chooseAnswerSection: (report: AnswerReport) => void;
}

/** One of many options, chosen from a sheet. */
export function AnswerDropdown({ options, chosenId, chooseAnswerSection }: Props) {
  const styles = useStyles(sheet);
  const list = useRef<SheetHandle>(null);
  const isChosen = ({ id }: AnswerOption) => chosenId !== undefined && sameId(id, chosenId);
  const chosen = options.find(isChosen);

  return (
    <View>
      <Touchable
        onPress={() => {
          Keyboard.dismiss();
          list.current?.open();
        }}
        style={styles.field}
      >
        <Text numberOfLines={1} style={[styles.value, !chosen && styles.empty]}>
          {chosen?.content ?? t('Questionnaire.choose')}
        </Text>
        <Icon name="angle-down" size={16} color={styles.empty.color} />
      </Touchable>
      <Sheet ref={list}>
        <ScrollView style={styles.list} contentContainerStyle={styles.options}>
          {options.map((option) => (
            <Touchable
              key={String(option.id)}
              accessibilityRole="radio"
              accessibilityState={{ checked: isChosen(option) }}
              onPress={() => {
                list.current?.close();
                chooseAnswerSection({ answer_id: option.id, content: option.content });
              }}
              style={styles.option}
            >
              <CheckBoxComponent isSelected={isChosen(option)} />
              <Text style={styles.label}>{option.content}</Text>
            </Touchable>
          ))}
        </ScrollView>
      </Sheet>
    </View>
  );
}

const sheet = createDynamicStyle({
  field: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    ...field,
  },
  value: { flex: 1, color: fieldText },
  empty: { color: placeholderText },
  list: { maxHeight: scale(400) },
  options: { paddingVertical: 8, paddingBottom: 24 },
  option: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 0.5,
    borderBottomColor: createDynamicValue(Colors.lightGray, Colors.darkLiver),
  },
  label: { flex: 1 },
});
