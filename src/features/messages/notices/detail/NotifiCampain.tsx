import { ScrollView, useWindowDimensions, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { PATH_IMAGE } from '@/resources/constants/app';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';
import type { CouponNotice } from '@/types/state';
import { page } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

import { NoticeHeading } from './NoticeHeading';
import { NoticePicture } from './NoticePicture';

interface Params {
  item: CouponNotice;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NotifiCampain: Params;
  }
}

/** A campaign that has no page of its own. */
export function NotifiCampain({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const { width } = useWindowDimensions();
  const { title1, title2, created, image_sp } = route.params?.item?.Banner ?? {};
  return (
    <View style={styles.screen}>
      <NavBar />
      <ScrollView contentContainerStyle={styles.content}>
        <NoticeHeading icon={Images.NOTIFI_CAMPAIN} title={title1} line={title2} date={created} />
        <NoticePicture
          uri={image_sp ? Environment.API_IMAGE_HOST + PATH_IMAGE.BANNER + image_sp : ''}
          width={width - 30}
          height={HEIGHT}
          maxHeight={HEIGHT}
        />
      </ScrollView>
    </View>
  );
}

const HEIGHT = scale(300);

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { paddingBottom: 24 },
});
