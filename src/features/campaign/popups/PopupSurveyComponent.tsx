import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { dismissPopup } from '@/data/util/popups';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { PATH_IMAGE } from '@/resources/constants/app';
import { Environment } from '@/resources/environment';
import { heightPercentageToDP, scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { CmsPopup } from '@/types/content';
import { font, radius, TARGET } from '@/ui/look';
import { popupColors } from '@/ui/popup/colors';
import { POPUP_WIDTH } from '@/ui/popup/host';
import { Card, CloseMark } from '@/ui/popup/parts';
import {
  MainButton,
  SecondaryButton,
  ImageView,
  LoadingComponent,
  Text,
  Touchable,
} from '@/ui/UiKit';

import { CheckMark } from '../answers/CheckMark';
import { partsOf, pauseOf, QUESTIONNAIRE } from './cmsPopup.rules';
import { useCmsPopup } from './useCmsPopup';

const WIDTH = POPUP_WIDTH - scale(20);
const FIRST_HEIGHT = heightPercentageToDP(30);

interface Props {
  popup: CmsPopup;
  /** Shows the next one. */
  callBack?: () => void;
}

/** A message of the chain over a screen: a question, a picture, or a way to somewhere. */
export function PopupSurveyComponent({ popup, callBack = dismissPopup }: Props) {
  const colors = popupColors(useTheme());
  const actions = useCmsPopup(popup, callBack);
  const { title, button1, button2, hasClose } = partsOf(popup);
  const pause = pauseOf(popup);

  return (
    <>
      <Card colors={colors} width={POPUP_WIDTH} style={styles.card}>
        <CloseMark
          colors={colors}
          active={hasClose}
          onPress={actions.close}
          eventName={AnalyticsName.PopupCMS.cmsPopClose}
          eventParam={{ popup_id: popup.id }}
        />
        <Picture popup={popup} title={title} onPress={actions.openPicture} />
        {!!(button1 || button2) && (
          <View style={styles.buttons}>
            {!!button1 && (
              <MainButton label={button1} onPress={actions.agree} style={styles.button} />
            )}
            {!!button2 && (
              <SecondaryButton label={button2} onPress={dismissPopup} style={styles.button} />
            )}
          </View>
        )}
        {!!pause && (
          <Touchable
            accessibilityRole="checkbox"
            accessibilityState={{ checked: actions.isUnwanted }}
            onPress={actions.toggleUnwanted}
            style={styles.pause}
          >
            <CheckMark isChecked={actions.isUnwanted} />
            <Text numberOfLines={1} style={{ color: colors.text, fontSize: font.body }}>
              {pause}
            </Text>
          </Touchable>
        )}
      </Card>
      {actions.isSending && <LoadingComponent />}
    </>
  );
}

interface PictureProps {
  popup: CmsPopup;
  title?: string;
  onPress: () => void;
}

function Picture({ popup, title, onPress }: PictureProps) {
  const [height, setHeight] = useState(FIRST_HEIGHT);
  const leadsOn = Number(popup.type) > 3;
  const content = (
    <>
      <ImageView
        source={{ uri: Environment.API_IMAGE_HOST + PATH_IMAGE.POPUP + popup.image1 }}
        // Where no title is shown the picture holds its words.
        accessibilityLabel={title ? undefined : popup.title || t('CampaignPopup.picture')}
        onSize={(size) => setHeight((WIDTH * size.height) / size.width)}
        style={[styles.picture, { height }]}
      />
      {!!title && (
        <View style={styles.over}>
          <Text style={[styles.title, !!popup.title_color && { color: popup.title_color }]}>
            {title}
          </Text>
        </View>
      )}
    </>
  );
  if (!leadsOn) return <View>{content}</View>;
  const way = sameId(popup.type, QUESTIONNAIRE)
    ? t('CampaignPopup.answer')
    : t('CampaignPopup.open');
  return (
    <Touchable accessibilityLabel={title || way} onPress={onPress}>
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: scale(10) },
  picture: { width: WIDTH, borderRadius: radius.field },
  over: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 16,
    pointerEvents: 'none',
  },
  title: { textAlign: 'center', fontSize: font.title, fontWeight: 'bold', color: Colors.white },
  buttons: { width: WIDTH, flexDirection: 'row', gap: 12, marginTop: 12 },
  button: { flex: 1 },
  pause: { minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
});
