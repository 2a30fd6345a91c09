import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { HtmlText } from '@/ui/HtmlText';
import { accentText, card, font, radius, TARGET } from '@/ui/look';
import { Icon, ImageView, Text, Touchable } from '@/ui/UiKit';

import { isCourse, isOption } from '../choose/menus.rules';
import { ItemRadio } from './ItemRadio';
import { ItemToogle } from './ItemToogle';
import type { ListedCategory, ListedMenu } from './selection.rules';

interface Props {
  category: ListedCategory;
  onCourse: (course: ListedMenu) => void;
  /** With its new state. */
  onOption: (option: ListedMenu) => void;
}

const EVENTS = AnalyticsName.MenuShop;

/** A category that opens to its courses and options. */
export function ItemMenu({ category, onCourse, onOption }: Props) {
  const styles = useStyles(sheet);
  const { id, name, image, description, menu, isExpand } = category;
  const [state, setState] = useState({ isExpand, isOpen: isExpand });
  // A new list opens and closes them anew.
  if (state.isExpand !== isExpand) setState({ isExpand, isOpen: isExpand });
  const { isOpen } = state;

  const courses = menu.filter(isCourse);
  const options = menu.filter(isOption);
  const lowest = Math.min(...courses.map(({ total_price: price }) => Number(price) || 0));
  const turn = {
    accessibilityLabel: `${name ?? ''} ${t(isOpen ? 'MenuShop.close' : 'MenuShop.open')}`,
    accessibilityState: { expanded: isOpen },
    eventName: (isOpen ? EVENTS.menu_close : EVENTS.menu_open).replace('{{id}}', String(id)),
    onPress: () => setState({ isExpand, isOpen: !isOpen }),
  };
  const ratio = Number(category.image_width || 680) / Number(category.image_height || 216);

  return (
    <View style={styles.outer}>
      <View style={styles.card}>
        {image ? (
          <Touchable {...turn}>
            <ImageView source={{ uri: image }} style={[styles.image, { aspectRatio: ratio }]} />
          </Touchable>
        ) : (
          !!name && <Text style={styles.band}>{name}</Text>
        )}
        {isOpen && (
          <>
            {!!description && (
              <HtmlText
                html={description}
                onPressLink={(uri) => NavigationHelper.navigate('WebViewScreen', { uri })}
                style={styles.about}
              />
            )}
            {courses.map((course, index) => (
              <ItemRadio key={course.id} menu={course} isFirst={index === 0} onPress={onCourse} />
            ))}
            {options.length > 0 && <Text style={styles.heading}>{t('MenuShop.options')}</Text>}
            {options.map((option, index) => (
              <ItemToogle key={option.id} menu={option} isFirst={index === 0} onChange={onOption} />
            ))}
          </>
        )}
        {courses.length > 0 && (
          <Text style={styles.price}>
            {t('MenuShop.from', { value: formatNumberToMoney(lowest) })}
          </Text>
        )}
      </View>
      <Touchable {...turn} style={styles.button}>
        <View style={styles.circle}>
          <Icon name={isOpen ? 'angle-up' : 'angle-down'} size={18} color={Colors.white} />
        </View>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  outer: { paddingBottom: TARGET / 2 },
  card: { ...card, marginHorizontal: 0, overflow: 'hidden', paddingBottom: TARGET / 2 },
  image: { width: '100%' },
  band: {
    padding: 12,
    textAlign: 'center',
    fontSize: font.heading,
    fontWeight: 'bold',
    color: Colors.white,
    backgroundColor: Colors.persimmon,
  },
  about: { paddingHorizontal: 16, paddingVertical: 12 },
  heading: {
    paddingVertical: 6,
    textAlign: 'center',
    fontSize: font.small,
    fontWeight: 'bold',
    color: Colors.white,
    backgroundColor: '#FA4E16',
  },
  price: {
    paddingTop: 12,
    paddingHorizontal: 16,
    textAlign: 'right',
    fontSize: font.heading,
    fontWeight: 'bold',
    color: accentText,
  },
  button: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: TARGET,
    height: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
  },
  circle: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
});
