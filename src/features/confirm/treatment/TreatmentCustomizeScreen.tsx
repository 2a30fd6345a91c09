import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { listStatusVoice } from '@/resources/constants/account';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { card, ground, radius } from '@/ui/look';
import {
  LoadingComponent,
  LoadState,
  NavBar,
  RadioButton,
  SwitchRow,
  Text,
  Touchable,
} from '@/ui/UiKit';

import type { Place, Treatment } from './treatment.rules';
import { useTreatment } from './useTreatment';

const events = AnalyticsName.TreatmentCustomize;

interface Props extends Partial<ScreenProps> {
  /** These three are for a sheet that holds the screen. */
  styleNavBar?: StyleProp<ViewStyle>;
  customBackNav?: () => void;
  callBackSubmit?: () => void;
}

/** How a customer likes to be treated: with or without words, and where not to be touched. */
export function TreatmentCustomizeScreen({
  styleNavBar,
  customBackNav,
  callBackSubmit = NavigationHelper.goBack,
}: Props) {
  const styles = useStyles(sheet);
  const { treatment, status, reload, change, isSending, save } = useTreatment(callBackSubmit);
  const customer = { customer_id: getCustomerID(getState().auth) };

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('MyPageAccountInfo.titleNameScreen')}
        customBackAction={customBackNav}
        eventName={events.btnBack}
        eventParam={customer}
        rightItems={
          treatment && [{ key: 'save', title: t('MyPageAccountInfo.save'), onPress: save }]
        }
        style={styleNavBar}
      />
      {treatment ? (
        <ScrollView contentContainerStyle={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('MyPageAccountInfo.txtSettingTreatment')}
          </Text>
          <Choices treatment={treatment} change={change} customer={customer} />
        </ScrollView>
      ) : (
        <LoadState status={status} onRetry={reload} />
      )}
      {isSending && <LoadingComponent />}
    </View>
  );
}

interface ChoicesProps {
  treatment: Treatment;
  change: (part: Partial<Treatment>) => void;
  customer: { customer_id: string | number };
}

function Choices({ treatment: { voice, touch, places }, change, customer }: ChoicesProps) {
  const styles = useStyles(sheet);
  const toggle = (place: Place) =>
    change({
      places: places.map((one) => (one === place ? { ...one, isChosen: !one.isChosen } : one)),
    });
  return (
    <>
      <View style={styles.block}>
        <Text style={styles.label}>{t('MyPageAccountInfo.txtFrequency')}</Text>
        {listStatusVoice.map(({ id, namePayment }) => (
          <RadioButton
            key={id}
            size="small"
            disable
            selected={id === voice}
            onPress={() => change({ voice: id })}
            stylesTxt={styles.choice}
          >
            {namePayment}
          </RadioButton>
        ))}
      </View>
      <View style={styles.block}>
        <SwitchRow
          label={t('MyPageAccountInfo.changeTouch')}
          value={touch}
          onChange={(isOn) => {
            change({ touch: isOn });
            logEvent(events.voiceTouch, customer);
          }}
          labelStyle={styles.label}
        />
        {touch && (
          <View style={styles.places}>
            {places.map((place) => (
              <Touchable
                key={place.id}
                accessibilityRole="checkbox"
                accessibilityState={{ checked: place.isChosen }}
                onPress={() => toggle(place)}
                style={[styles.place, place.isChosen && styles.chosen]}
              >
                <Text style={[styles.placeText, place.isChosen && styles.chosenText]}>
                  {place.name}
                </Text>
              </Touchable>
            ))}
          </View>
        )}
      </View>
    </>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingTop: 20, paddingBottom: 40 },
  title: { marginHorizontal: 16, fontSize: textSize(17), fontWeight: 'bold' },
  block: { ...card, marginTop: 14, padding: 16 },
  label: { fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  choice: { fontSize: textSize(15), fontWeight: 'normal' },
  places: { marginTop: 14, marginHorizontal: -4, flexDirection: 'row', flexWrap: 'wrap' },
  place: {
    width: '23%',
    minHeight: 44,
    margin: '1%',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: createDynamicValue(Colors.lightGrayC, Colors.shuttleGray),
  },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  placeText: { fontSize: textSize(15) },
  chosenText: { fontWeight: 'bold', color: Colors.white },
});
