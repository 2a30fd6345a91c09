import type { ReactNode } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isUnread } from '@/data/util/badges';
import { getCustomerID } from '@/data/util/customer';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { font, hairline, quietText } from '@/ui/look';
import { Text, Touchable, type TouchableProps } from '@/ui/UiKit';

import type { Notice } from '../notices.rules';

interface Props extends Pick<TouchableProps, 'eventName' | 'eventParam' | 'onPress'> {
  notice: Notice;
  icon: ImageSourcePropType;
  title?: string;
  /** A plain one, or one line that runs. */
  text?: ReactNode;
  date?: string;
}

/** A notice in its list, tinted until the customer has read it. */
export function NoticeRow({ notice, icon, title, text, date, ...press }: Props) {
  const styles = useStyles(sheet);
  const isSignedIn = useAppSelector(({ auth }) => !!getCustomerID(auth));
  const isNew = isSignedIn && isUnread(notice);
  return (
    <Touchable once {...press} style={[styles.row, isNew && styles.unread]}>
      <Image source={icon} resizeMode="contain" style={styles.icon} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.title, isNew && styles.unreadTitle]}>
          {title}
        </Text>
        {typeof text === 'string' ? (
          <Text numberOfLines={4} style={styles.text}>
            {text}
          </Text>
        ) : (
          text
        )}
        {!!date && <Text style={styles.date}>{date}</Text>}
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 76,
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderBottomWidth: 0.5,
    borderBottomColor: hairline,
  },
  unread: { backgroundColor: createDynamicValue('#FFF5EB', '#22242F') },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: font.body, lineHeight: textSize(21) },
  unreadTitle: { fontWeight: 'bold' },
  text: { fontSize: font.small, lineHeight: textSize(20), color: quietText },
  date: { fontSize: font.note, color: quietText },
});
