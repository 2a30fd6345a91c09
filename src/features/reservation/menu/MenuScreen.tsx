import { View } from 'react-native';

import { sortedCategories } from '@/data/booking/courses';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectCoursesMinutes } from '@/data/store/selectors';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import { Section } from '@/features/reservation/detail/sections';
import type { LoadedReservation } from '@/features/reservation/detail/useReservation';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { Retry, Text } from '@/ui/UiKit';

import { CategoryItem } from './CategoryItem';
import { MenuContent } from './MenuContent';
import { hexColor, isTrial } from './packages.rules';
import { menuNames } from './shopMenu.rules';

interface Props {
  loaded: LoadedReservation;
  reservation: Reservation;
}

/** What is booked, and the menus to change to, where menus have no screens of their own. */
export function MenuScreen({ loaded, reservation }: Props) {
  const styles = useStyles(sheet);
  const { menus, readMenus } = loaded;
  const { reservations } = reservation;
  const isReading = loaded.isLoading || loaded.isReadingMenus;
  const categories = sortedCategories(useAppSelector(selectCoursesMinutes));
  const showMenu = !isTrial(reservation.first);
  const isIncomplete = menus.some((offered) => !offered);

  return (
    <Section of="section_1">
      <Text style={styles.minutes}>
        {`${t('completeBooking.title_menu_treatment_time')}     `}
        {t('completeBooking.menu_treatment_minute', { value: reservation.minutes || '' })}
      </Text>
      {reservations.map((person, index) => (
        <Text key={String(person.reservation_id)} style={styles.booked}>
          {reservations.length > 1 && `${t('completeBooking.person', { value: index + 1 })}  `}
          {menuNames(person).replaceAll('\n', '、')}
        </Text>
      ))}
      {showMenu && (
        <>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('completeBooking.menu_treatment_select_menu')}
          </Text>
          <View style={styles.legend}>
            {categories.map(({ category_id, character, color, name }) => (
              <View key={String(category_id)} style={styles.half}>
                <CategoryItem character={character} color={hexColor(color)} text={name} />
              </View>
            ))}
          </View>
          {isIncomplete && !isReading && (
            <Retry onPress={() => readMenus(reservation)} style={styles.state} />
          )}
          {isIncomplete && isReading && <Spinner color={Colors.persimmon} style={styles.state} />}
        </>
      )}
      <MenuContent loaded={loaded} reservation={reservation} showMenu={showMenu} />
    </Section>
  );
}

const sheet = createDynamicStyle({
  minutes: { fontSize: font.body, fontWeight: 'bold' },
  booked: { marginTop: 8, fontSize: font.body },
  heading: { marginTop: 16, fontSize: font.body, fontWeight: 'bold' },
  legend: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 10, rowGap: 8 },
  half: { width: '50%' },
  state: { marginTop: 12 },
});
