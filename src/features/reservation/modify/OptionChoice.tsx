import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { OptionRow } from '@/features/confirm/booking/OptionRow';
import { ListAdditionalOptions } from '@/features/menu/options/ListAdditionalOptions';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card } from '@/ui/look';

import type { ModifiedBooking } from './useModifyBooking';

/** Options and premium mattress, where the menus have no screens of their own. */
export function OptionChoice({ booking }: { booking: ModifiedBooking }) {
  const styles = useStyles(sheet);
  const { treatment, courses, options, setOptions, values, edit, hasNoMattress } = booking;
  const { reservation, condition } = treatment;
  if (!reservation || !condition || !values) return null;
  const { isMattressShown = true, isExclusive = false } = options ?? {};
  return (
    <>
      <ListAdditionalOptions
        from="Modify"
        params={{
          shop_id: reservation.first.mst_shop_id,
          target_date: condition.targetDate.targetDateEN,
          treatment_minutes: condition.coursesMinutes.treatment_minutes,
        }}
        reservations={reservation.first}
        listAvailableCoursesMinutes={courses.data?.bodyCourses ?? []}
        listAvailableCoursesMinutesFoot={courses.data?.footCourses ?? []}
        onChange={setOptions}
      />
      {isMattressShown && (
        <View style={styles.block}>
          <OptionRow
            icon="bed"
            label={t('modifyBooking.massageMattress')}
            isOn={values.withMattress}
            isDisabled={hasNoMattress}
            note={hasNoMattress ? t('ConfirmBooking.errorMattress') : undefined}
            isCovered={isExclusive}
            onChange={() => edit({ withMattress: !values.withMattress })}
          />
        </View>
      )}
    </>
  );
}

const sheet = createDynamicStyle({
  block: { ...card, marginTop: 16, paddingHorizontal: 16 },
});
