import type { ReactNode } from 'react';
import {
  Image,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { GlobalStyles, scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ServerRecord } from '@/types/base';

import { IconButton } from '../IconButton';
import { disabled } from '../look';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import type { PopupColors } from './colors';
import { useFirstMoment } from './useFirstMoment';

/** The column in which a card's texts and buttons stand. */
export const COLUMN = widthPercentageToDP(67);

interface BackdropProps {
  onPress?: () => void;
  color?: string;
}

/** Fills the window behind a card and takes every tap beside it. */
export function Backdrop({ onPress, color = 'transparent' }: BackdropProps) {
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      testID="popup-backdrop"
      onPress={onPress}
      style={[StyleSheet.absoluteFill, { backgroundColor: color }]}
    />
  );
}

/** Backdrop and card together fill the window, which takes no touch that was meant for what lay there. */
export function PopupWindow({ children }: { children: ReactNode }) {
  const isNew = useFirstMoment();
  return <View style={[styles.window, isNew && styles.untouched]}>{children}</View>;
}

interface CardProps {
  colors: PopupColors;
  width?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Taller than the window it scrolls. */
export function Card({ colors, width, style, children }: CardProps) {
  return (
    <View style={[styles.card, { width, backgroundColor: colors.card }, style]}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={[styles.scroll, !!width && styles.wide]}
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollView>
    </View>
  );
}

interface CloseMarkProps {
  colors: PopupColors;
  onPress: () => void;
  active?: boolean;
  eventName?: string;
  eventParam?: ServerRecord;
}

export function CloseMark({ colors, onPress, active = true, ...event }: CloseMarkProps) {
  if (!active) return <View style={styles.close} />;
  return (
    <IconButton
      accessibilityLabel={t('PopupReview.closePopup')}
      onPress={onPress}
      {...event}
      style={styles.close}
    >
      <Image source={Images.Close_Modal} tintColor={colors.close} style={styles.closeIcon} />
    </IconButton>
  );
}

interface CardIconsProps {
  colors: PopupColors;
  error?: boolean;
  notice?: boolean;
  success?: boolean;
}

export function CardIcons({ colors, error, notice, success }: CardIconsProps) {
  const icons = [
    error && Images.ICON_ERROR,
    notice && Images.ICON_NOTICE,
    success && Images.ICON_CHECK_GREY,
  ].filter((icon) => !!icon);
  return icons.map((icon, index) => (
    <Image
      key={index}
      source={icon as ImageSourcePropType}
      resizeMode="contain"
      tintColor={colors.icon}
      style={styles.icon}
    />
  ));
}

interface CardTextProps {
  colors: PopupColors;
  style?: StyleProp<TextStyle>;
  children: ReactNode;
}

export function CardTitle({ colors, style, children }: CardTextProps) {
  return (
    <Text accessibilityRole="header" style={[styles.title, { color: colors.text }, style]}>
      {children}
    </Text>
  );
}

export function CardSubTitle({ colors, style, children }: CardTextProps) {
  return <Text style={[styles.subTitle, { color: colors.text }, style]}>{children}</Text>;
}

/** Longer texts read better from a straight edge. */
const SHORT = 15;

/** What the card tells. */
export function CardText({ colors, style, children }: CardTextProps & { children: string }) {
  const textAlign = children.length > SHORT ? 'left' : 'center';
  return <Text style={[styles.text, { color: colors.message, textAlign }, style]}>{children}</Text>;
}

/** What the card asks or tells, in a box. */
export function CardMessage({ colors, style, children }: CardTextProps) {
  const color = { color: colors.message, backgroundColor: colors.box };
  return <Text style={[styles.message, color, style]}>{children}</Text>;
}

interface CardButtonProps {
  label: string;
  onPress: () => void;
  grey?: boolean;
  icon?: ImageSourcePropType | false;
  iconStyle?: { width: number; height: number; left: number };
  disable?: boolean;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

const leftIcon = { width: scale(23), height: scale(20), left: scale(20) };

export function CardButton({
  label,
  onPress,
  grey = false,
  icon,
  iconStyle = leftIcon,
  disable,
  loading,
  style,
  labelStyle,
}: CardButtonProps) {
  const off = useStyles(offButton);
  const color = grey ? Colors.gray66 : Colors.persimmon;
  return (
    <Touchable
      onPress={onPress}
      disable={disable}
      loading={loading}
      style={[
        styles.button,
        { backgroundColor: color, borderColor: color },
        style,
        disable && off.button,
      ]}
    >
      {!!icon && (
        <Image
          source={icon}
          resizeMode="contain"
          tintColor={grey ? Colors.textBlack : Colors.white}
          style={[styles.buttonIcon, iconStyle]}
        />
      )}
      <Text
        style={[
          styles.buttonLabel,
          grey && styles.greyLabel,
          !!icon && styles.besideIcon,
          labelStyle,
          disable && off.label,
        ]}
      >
        {label}
      </Text>
    </Touchable>
  );
}

interface CardButtonsProps {
  isRow: boolean;
  children: ReactNode;
}

/** Buttons one under another, or side by side. */
export const CardButtons = ({ isRow, children }: CardButtonsProps) => (
  <View style={[styles.buttons, isRow && styles.row]}>{children}</View>
);

const offButton = createDynamicStyle({
  button: { opacity: 1, borderColor: disabled.ground, backgroundColor: disabled.ground },
  label: { color: disabled.text },
});

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  untouched: { pointerEvents: 'none' },
  card: {
    ...GlobalStyles.shadow,
    maxWidth: '100%',
    maxHeight: '94%',
    alignItems: 'center',
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.white,
    borderRadius: scale(16),
    paddingBottom: scale(24),
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  wide: { alignSelf: 'stretch' },
  content: { alignItems: 'center' },
  close: {
    alignSelf: 'flex-end',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeIcon: { width: scale(20), height: scale(20) },
  icon: { width: scale(38), height: scale(38), marginBottom: scale(10) },
  title: {
    width: '100%',
    paddingHorizontal: scale(16),
    marginBottom: scale(10),
    textAlign: 'center',
    fontSize: textSize(22),
    fontWeight: 'bold',
  },
  subTitle: {
    width: COLUMN,
    fontSize: textSize(17),
    lineHeight: textSize(25),
    marginBottom: scale(10),
  },
  text: {
    width: COLUMN,
    marginTop: scale(10),
    marginBottom: scale(22),
    fontSize: textSize(17),
    lineHeight: textSize(25),
  },
  message: {
    width: COLUMN,
    marginBottom: scale(22),
    paddingVertical: scale(15),
    paddingHorizontal: scale(25),
    textAlign: 'left',
    fontSize: textSize(17),
    lineHeight: textSize(25),
  },
  buttons: { alignItems: 'center', gap: scale(12) },
  row: { flexDirection: 'row' },
  button: {
    width: COLUMN,
    minHeight: Math.max(38, scale(38)),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: scale(8),
    paddingVertical: scale(4),
    borderRadius: scale(30),
  },
  buttonIcon: { position: 'absolute' },
  buttonLabel: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: textSize(17),
    fontWeight: 'bold',
    color: Colors.white,
  },
  greyLabel: { color: Colors.textBlack },
  besideIcon: { width: '70%', textAlign: 'left', marginLeft: scale(20) },
});
