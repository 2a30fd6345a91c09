import { useRef, type ReactNode, type Ref } from 'react';
import {
  TouchableOpacity,
  type GestureResponderEvent,
  type StyleProp,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';

import { getState } from '@/data/access';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { showAlert } from '@/data/util/popups';
import { isOnline } from '@/platform/network';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Flag, ServerRecord } from '@/types/base';

import { PRESSED } from './look';
import { Spinner } from './Spinner';
import { usePress } from './usePress';

type Passed = Pick<
  TouchableOpacityProps,
  | 'accessibilityLabel'
  | 'accessibilityRole'
  | 'accessibilityState'
  | 'accessibilityHint'
  | 'hitSlop'
  | 'onLayout'
  | 'testID'
>;

export interface TouchableProps extends Passed {
  onPress: () => unknown;
  onLongPress?: () => void;
  disable?: Flag;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  activeOpacity?: number;
  /** Reported after the press, with the signed-in customer's id. */
  eventName?: string;
  eventParam?: ServerRecord;
  preCheckInternet?: boolean;
  spinSize?: number;
  spinColor?: string;
  /** For buttons that send something: a second tap right after the first does nothing. */
  once?: boolean;
  /** A card with buttons on it: all of it takes a finger, the keyboard and screen readers pass to those. */
  isGround?: boolean;
  children?: ReactNode;
  ref?: Ref<React.ComponentRef<typeof TouchableOpacity>>;
}

const DOUBLE_TAP = 500;

/** The events' own times, so that only real taps are compared. */
const tapTime = (event?: GestureResponderEvent) =>
  event?.nativeEvent?.timestamp ?? event?.timeStamp ?? NaN;

function report(eventName: string, param?: ServerRecord) {
  const customerId = getCustomerID(getState().auth);
  const named = !customerId || param?.customer_id;
  logEvent(eventName, named ? param : { ...param, customer_id: customerId });
}

const showNoConnection = () =>
  showAlert({
    message: t('no_internet'),
    dismissFromBackground: false,
    showErrorIcon: true,
  });

/** Browsers call a tab selected, but a button pressed. */
const selection = (role: string, isSelected: boolean | undefined) =>
  role === 'button' ? { 'aria-pressed': isSelected } : { 'aria-selected': isSelected };

/** The control for taps: disabled and loading looks, analytics, and no double presses. */
export function Touchable({
  onPress,
  onLongPress,
  disable,
  loading = false,
  style,
  activeOpacity,
  eventName,
  eventParam,
  preCheckInternet = false,
  spinSize = scale(20),
  spinColor = Colors.white,
  once = false,
  isGround = false,
  children,
  accessibilityRole = isGround ? 'none' : 'button',
  accessibilityState,
  ...passed
}: TouchableProps) {
  const lastTap = useRef(NaN);
  const disabled = isTrue(disable);

  const press = usePress(() => {
    if (preCheckInternet) {
      return isOnline().then((online) => (online ? onPress() : showNoConnection()));
    }
    const result = onPress();
    if (eventName) report(eventName, eventParam);
    return result;
  });

  const tap = (event?: GestureResponderEvent) => {
    const time = tapTime(event);
    if (once && time - lastTap.current < DOUBLE_TAP) return;
    lastTap.current = time;
    press();
  };

  return (
    <TouchableOpacity
      {...passed}
      accessible={!isGround}
      focusable={!isGround}
      accessibilityRole={accessibilityRole}
      accessibilityState={{ disabled, busy: loading, ...accessibilityState }}
      // Browsers know the state by these names only.
      aria-checked={accessibilityState?.checked}
      aria-expanded={accessibilityState?.expanded}
      {...selection(accessibilityRole, accessibilityState?.selected)}
      activeOpacity={activeOpacity || PRESSED}
      disabled={disabled || loading}
      onPress={tap}
      onLongPress={onLongPress}
      style={[{ opacity: disabled ? 0.4 : 1 }, style]}
    >
      {loading ? (
        <Spinner size={spinSize} color={spinColor} style={{ marginHorizontal: spinSize / 3 }} />
      ) : (
        children
      )}
    </TouchableOpacity>
  );
}
