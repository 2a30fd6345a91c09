import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { radius, surface } from '@/ui/look';
import { POPUP_WIDTH } from '@/ui/popup/host';

interface Props {
  children: ReactNode;
  /** Stays in sight. */
  foot: ReactNode;
}

/** The popup that thanks for a review. */
export function ThanksCard({ children, foot }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <View style={styles.strip} />
      <ScrollView style={styles.scroll}>{children}</ScrollView>
      <View style={styles.strip} />
      {foot}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: POPUP_WIDTH,
    maxHeight: '94%',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  strip: { height: 8, backgroundColor: Colors.persimmon },
});
