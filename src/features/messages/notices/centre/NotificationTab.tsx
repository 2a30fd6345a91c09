import { Image, StyleSheet, View } from 'react-native';

import { setNotiByLocation } from '@/data/store/actions/auth';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { IconButton, Text } from '@/ui/UiKit';

import { ItemNew } from './ItemNew';
import { ItemReview } from './ItemReview';
import { NoticePage, type NoticePageProps } from './NoticePage';
import { useNotices } from './useNotices';

export function NotificationTab(props: NoticePageProps) {
  const list = useNotices('notifications');
  const hasPosition = useAppSelector(
    ({ stack: { paramsLoadHome } }) =>
      !!(paramsLoadHome.currentLatitude || paramsLoadHome.currentLongitude),
  );
  return (
    <NoticePage
      {...props}
      list={list}
      renderNotice={(notice) =>
        notice.News ? <ItemNew notice={notice} /> : <ItemReview notice={notice} />
      }
      top={hasPosition && <NearbySwitch onChange={list.refresh} />}
    />
  );
}

function NearbySwitch({ onChange }: { onChange: () => void }) {
  const dispatch = useAppDispatch();
  const isOn = useAppSelector(({ auth }) => !!auth.notiByLocation);
  const toggle = () => {
    dispatch(setNotiByLocation(!isOn));
    onChange();
  };
  return (
    <View style={styles.nearby}>
      <IconButton
        accessibilityRole="checkbox"
        accessibilityLabel={t('Notification.only_nearby')}
        accessibilityState={{ checked: isOn }}
        onPress={toggle}
      >
        <Image source={isOn ? Images.ICON_CHECKBOX : Images.ICON_UNCHECKBOX} style={styles.box} />
      </IconButton>
      <Text aria-hidden style={styles.label}>
        {t('Notification.only_nearby')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  nearby: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingRight: 16,
  },
  box: { width: 20, height: 20 },
  label: { marginLeft: -4, fontSize: font.note },
});
