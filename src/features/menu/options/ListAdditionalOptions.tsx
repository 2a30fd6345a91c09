import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, hairline } from '@/ui/look';
import { Retry, Text } from '@/ui/UiKit';

import { ItemAddtitionalOptions } from './ItemAddtitionalOptions';
import { useTrialOptions, type OptionsProps } from './useTrialOptions';

/** What can be added to a booking that has no menu. The screen around it sends the booking. */
export function ListAdditionalOptions(props: OptionsProps) {
  const styles = useStyles(sheet);
  const { offered, hasFailed, reload } = useTrialOptions(props);
  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('ConfirmBooking.additional_options')}
      </Text>
      {hasFailed && <Retry onPress={reload} style={styles.retry} />}
      {offered.length > 0 && (
        <View style={styles.list}>
          {offered.map((one, index) => (
            <View key={one.option.id} style={index > 0 && styles.next}>
              <ItemAddtitionalOptions {...one} />
            </View>
          ))}
        </View>
      )}
    </>
  );
}

const sheet = createDynamicStyle({
  heading: {
    marginTop: 24,
    marginBottom: 8,
    marginHorizontal: 16,
    fontSize: textSize(17),
    fontWeight: 'bold',
  },
  retry: { marginHorizontal: 16 },
  list: { ...card, overflow: 'hidden' },
  next: { borderTopWidth: 1, borderTopColor: hairline },
});
