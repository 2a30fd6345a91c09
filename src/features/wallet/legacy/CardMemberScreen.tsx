import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { page } from '@/ui/look';
import { Text } from '@/ui/UiKit';

export function CardMemberScreen() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <Text> CardMemberScreen </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: page },
});
