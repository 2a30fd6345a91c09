import type { Ref } from 'react';
import { View } from 'react-native';

import { TreatmentCustomizeScreen } from '@/features/confirm/treatment/TreatmentCustomizeScreen';
import { checkDynamicIsland, Dimens, heightPercentageToDP, isIOS } from '@/resources/metrics';
import { Sheet, type SheetHandle } from '@/ui/UiKit';

const belowIsland = checkDynamicIsland() ? 70 : heightPercentageToDP(6.5);
const height = Dimens.screenHeight - (isIOS() ? belowIsland : heightPercentageToDP(3));

interface Props {
  ref: Ref<SheetHandle>;
  onClose: () => void;
  onSaved: () => void;
}

/** The customer's treatment preferences, over the reservation that they are for. */
export function ModalCustomerSetting({ ref, onClose, onSaved }: Props) {
  return (
    <Sheet ref={ref}>
      <View style={{ height }}>
        <TreatmentCustomizeScreen
          styleNavBar={{ height: 50, paddingTop: 0 }}
          customBackNav={onClose}
          callBackSubmit={onSaved}
        />
      </View>
    </Sheet>
  );
}
