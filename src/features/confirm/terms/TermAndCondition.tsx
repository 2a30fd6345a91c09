import { memo, useEffect, useRef, useState } from 'react';
import {
  Image,
  ScrollView,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { heightPercentageToDP, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { HtmlText } from '@/ui/HtmlText';
import { radius, surface } from '@/ui/look';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

/** So near to its end the text counts as read. */
const END = 20;

interface ContentProps {
  dataTerm: string;
  /** The end has been reached; a text that fits is read at once. */
  callBack: (isRead: true) => void;
}

/** Apart, so that a tick doesn't draw the long text again. */
const ContentTerm = memo(function ContentTerm({ dataTerm, callBack }: ContentProps) {
  const styles = useStyles(sheet);
  const heights = useRef({ visible: 0, content: 0 });
  const measure = (part: Partial<typeof heights.current>) => {
    heights.current = { ...heights.current, ...part };
    const { visible, content } = heights.current;
    if (visible && content && visible >= content - END) callBack(true);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { layoutMeasurement, contentOffset, contentSize } = nativeEvent;
    if (layoutMeasurement.height + contentOffset.y >= contentSize.height - END) callBack(true);
  };
  return (
    <ScrollView
      testID="terms"
      tabIndex={0}
      style={styles.terms}
      contentContainerStyle={styles.termsContent}
      scrollEventThrottle={16}
      onScroll={onScroll}
      onLayout={(event) => measure({ visible: event.nativeEvent.layout.height })}
      onContentSizeChange={(_, content) => measure({ content })}
    >
      <HtmlText html={dataTerm} textStyle={styles.termsText} />
    </ScrollView>
  );
});

interface Props {
  dataTerm: string;
  /** Before a change of a reservation, not a new one. */
  isModify?: boolean;
  /** Once: whether the customer has agreed. */
  onAnswer: (isAgreed: boolean) => void;
}

/** The revised terms, which have to be read to the end before they can be accepted. */
function TermAndCondition({ dataTerm, isModify = false, onAnswer }: Props) {
  const styles = useStyles(sheet);
  const [isRead, setRead] = useState(false);
  const [isTicked, setTicked] = useState(false);

  // However the popup goes, whoever opened it hears of it.
  const answer = useRef(onAnswer);
  useEffect(() => () => answer.current(false), []);

  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('NewTerms.title')}
      </Text>
      <Text style={styles.notice}>{t('NewTerms.notice')}</Text>
      {dataTerm ? <ContentTerm dataTerm={dataTerm} callBack={setRead} /> : null}
      <Text style={styles.warning}>{t('NewTerms.readFirst')}</Text>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityState={{ checked: isTicked, disabled: !isRead }}
        onPress={() => isRead && setTicked(!isTicked)}
        style={[styles.agreement, !isRead && styles.faint]}
      >
        <Image
          source={isTicked ? Images.ICON_CHECKBOX : Images.ICON_UNCHECKBOX}
          style={styles.box}
        />
        <Text style={styles.agreementText}>{t('NewTerms.agree')}</Text>
      </Touchable>
      <MainButton
        label={t(isModify ? 'NewTerms.change' : 'NewTerms.book')}
        disable={!isRead || !isTicked}
        onPress={() => {
          onAnswer(true);
          dismissPopup();
        }}
        style={styles.accept}
      />
      <Touchable onPress={dismissPopup} style={styles.back}>
        <Text style={styles.backText}>{t('NewTerms.back')}</Text>
      </Touchable>
    </View>
  );
}

/** Shows the terms; false when the customer leaves them in any way. */
export const askForAgreement = (dataTerm: string, isModify = false) =>
  new Promise<boolean>((resolve) => {
    showFullModal(
      <TermAndCondition dataTerm={dataTerm} isModify={isModify} onAnswer={resolve} />,
      () => undefined,
    );
  });

const sheet = createDynamicStyle({
  card: {
    width: widthPercentageToDP(90),
    height: heightPercentageToDP(90),
    padding: 14,
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  title: {
    // So narrow that the line ends between two words.
    maxWidth: textSize(238),
    alignSelf: 'center',
    textAlign: 'center',
    fontSize: textSize(17),
    lineHeight: textSize(23),
    fontWeight: 'bold',
  },
  notice: { marginVertical: textSize(10), fontSize: textSize(12), lineHeight: textSize(18) },
  terms: {
    flex: 1,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: createDynamicValue(Colors.lightGray, Colors.shuttleGray),
  },
  termsContent: { padding: 12 },
  termsText: { fontSize: textSize(13) },
  warning: {
    marginTop: textSize(10),
    paddingVertical: textSize(8),
    paddingHorizontal: 8,
    borderRadius: 6,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(18),
    fontWeight: 'bold',
    color: Colors.imperialRed,
    backgroundColor: Colors.seaShell,
  },
  agreement: {
    minHeight: 44,
    marginTop: textSize(4),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  faint: { opacity: 0.4 },
  box: { width: 20, height: 20 },
  agreementText: { flexShrink: 1, fontSize: textSize(12), lineHeight: textSize(18) },
  accept: { marginTop: textSize(4) },
  back: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  backText: { fontSize: textSize(15), textDecorationLine: 'underline' },
});
