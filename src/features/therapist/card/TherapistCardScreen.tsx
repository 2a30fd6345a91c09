import { StyleSheet, View } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id, ShopId, ShopNo } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { NavBar } from '@/ui/UiKit';

import { InfoTherapistComponent } from './InfoTherapistComponent';

interface Params {
  dataTpCard: { therapist_id?: Id; shop_no?: ShopNo; shop_id?: ShopId };
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    TherapistCardScreen: Params;
  }
}

/** Where a message leads that tells of a therapist's next days at a shop. */
export function TherapistCardScreen({ route, navigation }: ScreenProps<Params>) {
  const { therapist_id, shop_no, shop_id } = route.params?.dataTpCard ?? {};
  return (
    <View style={styles.screen}>
      <NavBar title={t('TherapistCard.title')} />
      <InfoTherapistComponent
        therapistId={therapist_id}
        shopNo={shop_no}
        shopId={shop_id}
        // Another screen may lie above this one by now.
        leaveScreen={() => navigation.isFocused() && NavigationHelper.goBack()}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
