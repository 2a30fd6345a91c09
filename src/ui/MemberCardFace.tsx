import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { BarCode } from './BarCode';
import { Text } from './Text';

/** "1234 5678 90123" */
function groupCardNumber(number: Id | null | undefined): string {
  const text = String(number ?? '');
  return text && `${text.slice(0, 4)} ${text.slice(4, 8)} ${text.slice(8)}`;
}

interface Props {
  membersCardNo: Id | null | undefined;
  /** When the customer registered. */
  created?: string | null;
}

/** The member card to hold out at the counter: white in both themes, so that it can be scanned. */
export function MemberCardFace({ membersCardNo, created }: Props) {
  const joined = dayjs(created ?? '');
  return (
    <View style={styles.card}>
      {joined.isValid() && (
        <Text style={styles.joined}>
          {t('Kit.joined', { value: joined.format('YYYY年M月D日') })}
        </Text>
      )}
      <Text style={styles.title}>{t('MyPage.members_card_no')}</Text>
      <BarCode value={membersCardNo} height={scale(95)} />
      <Text adjustsFontSizeToFit numberOfLines={1} style={styles.number}>
        {groupCardNumber(membersCardNo)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    paddingVertical: scale(24),
    paddingHorizontal: 8,
    borderRadius: scale(16),
    backgroundColor: Colors.white,
  },
  joined: { fontSize: textSize(14), color: Colors.black },
  title: {
    marginVertical: scale(12),
    fontSize: textSize(20),
    fontWeight: 'bold',
    color: Colors.black,
  },
  number: { marginTop: scale(8), fontSize: textSize(32), fontWeight: 'bold', color: Colors.black },
});
