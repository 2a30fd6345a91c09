import type { ReactNode } from 'react';
import {
  Image,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id, ServerRecord } from '@/types/base';

import { Icon } from './Icon';
import { page } from './look';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { useBackKey } from './useBackKey';

const CONTENT_HEIGHT = Dimens.navBarHeight - Dimens.navBarPaddingTop;

export interface NavBarItem {
  key: Id;
  icon?: ImageSourcePropType;
  title?: string;
  onPress: () => unknown;
}

export interface NavBarRightItem extends NavBarItem {
  sizeIcon?: number;
  titleStyle?: StyleProp<TextStyle>;
  component?: ReactNode;
  enableTouch?: boolean;
}

export interface NavBarProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  titleColor?: string;
  home?: boolean;
  logo?: ImageSourcePropType;
  titleLeftBack?: string;
  hideBackButton?: boolean;
  /** Replaces going back, for the link and for the phone's back key. */
  customBackAction?: () => unknown;
  /** Runs after going back. */
  onCallBack?: () => unknown;
  eventName?: string;
  eventParam?: ServerRecord;
  /** A text: the label of the back link. A list: items in its place. */
  leftItems?: string | NavBarItem[];
  nothing?: boolean;
  extraPadding?: number;
  rightItemComponent?: () => ReactNode;
  rightItems?: NavBarRightItem[];
  barShadow?: boolean;
  style?: StyleProp<ViewStyle>;
  titleTextView?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function NavBar({
  title,
  titleStyle,
  titleColor,
  home = false,
  logo = Images.APP_LOGO,
  titleLeftBack = t('MyPage.back'),
  hideBackButton = false,
  customBackAction,
  onCallBack,
  eventName,
  eventParam,
  leftItems,
  nothing = false,
  extraPadding,
  rightItemComponent,
  rightItems = [],
  barShadow = false,
  style,
  titleTextView,
  children,
}: NavBarProps) {
  const styles = useStyles(sheet);
  const itemColor = titleColor ?? Colors.crimson;

  const back = () => {
    if (customBackAction) return customBackAction();
    NavigationHelper.goBack();
    return onCallBack?.();
  };
  useBackKey(back);

  const backLink = (label: string, glyph: boolean) =>
    !hideBackButton && (
      <Touchable
        onPress={back}
        eventName={eventName}
        eventParam={eventParam}
        style={styles.backLink}
      >
        {glyph && (
          <Icon name="angle-left" size={scale(20)} color={Colors.crimson} style={styles.angle} />
        )}
        <Text numberOfLines={1} style={styles.backLabel}>
          {label}
        </Text>
      </Touchable>
    );

  const left = () => {
    if (nothing) return null;
    if (!leftItems) return backLink(titleLeftBack, true);
    if (typeof leftItems === 'string') return backLink(leftItems, false);
    return leftItems.map((item) => (
      <Touchable key={String(item.key)} onPress={item.onPress} style={styles.leftItem}>
        <ItemContent item={item} color={itemColor} centred />
      </Touchable>
    ));
  };

  return (
    <View style={[styles.bar, style, barShadow && styles.shadow]}>
      <View style={styles.row}>
        <View style={[styles.side, { paddingLeft: extraPadding || 6 }]}>{left()}</View>
        <View style={[styles.side, styles.right]}>
          {rightItemComponent
            ? rightItemComponent()
            : rightItems.map((item) => (
                <Touchable
                  key={String(item.key)}
                  onPress={item.onPress}
                  disable={item.enableTouch === false}
                  style={[
                    styles.rightItem,
                    {
                      minWidth: item.sizeIcon ?? CONTENT_HEIGHT,
                      height: item.sizeIcon ?? CONTENT_HEIGHT,
                    },
                  ]}
                >
                  <ItemContent item={item} color={itemColor} titleStyle={item.titleStyle} />
                  {item.component}
                </Touchable>
              ))}
        </View>
      </View>
      <View style={[styles.middle, titleTextView]}>
        {home && <Image source={logo} resizeMode="contain" style={styles.logo} />}
        {!!title && (
          <Text
            accessibilityRole="header"
            level={1}
            numberOfLines={2}
            style={[styles.title, !!titleColor && { color: titleColor }, titleStyle]}
          >
            {title}
          </Text>
        )}
        {children}
      </View>
    </View>
  );
}

interface ItemContentProps {
  item: NavBarItem;
  color: string;
  titleStyle?: StyleProp<TextStyle>;
  centred?: boolean;
}

function ItemContent({ item, color, titleStyle, centred = false }: ItemContentProps) {
  const styles = useStyles(sheet);
  return (
    <>
      {!!item.title && (
        <Text
          numberOfLines={1}
          style={[styles.itemTitle, { color }, centred && styles.centred, titleStyle]}
        >
          {item.title}
        </Text>
      )}
      {!!item.icon && (
        <Image source={item.icon} resizeMode="contain" style={styles.icon} tintColor={color} />
      )}
    </>
  );
}

const sheet = createDynamicStyle({
  bar: {
    width: '100%',
    height: Dimens.navBarHeight,
    paddingTop: Dimens.navBarPaddingTop,
    backgroundColor: page,
    zIndex: 1,
  },
  shadow: {
    shadowColor: '#000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.1,
    shadowRadius: 2,
    elevation: 2,
  },
  row: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderBottomWidth: 0.5,
    borderBottomColor: Colors.darkGray,
  },
  side: { flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
  middle: {
    position: 'absolute',
    left: '22%',
    width: '56%',
    height: Dimens.navBarHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    pointerEvents: 'box-none',
  },
  logo: { width: '100%', height: '60%' },
  title: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: textSize(16),
    fontWeight: '400',
    color: createDynamicValue(Colors.black, Colors.white),
  },
  backLink: {
    height: CONTENT_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    paddingRight: 8,
  },
  angle: { marginRight: 5 },
  backLabel: { fontSize: textSize(15), color: Colors.crimson },
  leftItem: {
    width: CONTENT_HEIGHT,
    height: CONTENT_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  rightItem: { alignItems: 'flex-end', justifyContent: 'center', paddingRight: 16 },
  itemTitle: { fontSize: textSize(15) },
  centred: { textAlign: 'center' },
  icon: { width: scale(20), height: scale(20) },
});
