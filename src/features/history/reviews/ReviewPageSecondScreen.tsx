import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { draftOf, keepDraft } from '@/data/util/drafts';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ParamsOf } from '@/navigation/routeParams';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Order } from '@/types/reservation';
import type { ScreenProps } from '@/types/routes';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { field, font, ground, page, quietText, radius } from '@/ui/look';
import { MainButton, LoadingComponent, NavBar, Text, InputText as TextField } from '@/ui/UiKit';

import { commentOn, type ReviewAnswers } from './review.rules';
import { usePosting } from './usePosting';

const MAX_LENGTH = 999;

/** The second page of a review: what the customer has to say, and the way to the server. */
export function ReviewPageSecondScreen({ route }: ScreenProps<ParamsOf<'ReviewPageSecondScreen'>>) {
  const { item, dataFirstReview, gotoScreen } = route.params ?? {};
  const isWhole = !!item && !!dataFirstReview;
  useEffect(() => {
    if (!isWhole) NavigationHelper.goBack();
  }, [isWhole]);
  if (!isWhole) return null;
  return <Comment order={item} answers={dataFirstReview} gotoScreen={gotoScreen} />;
}

interface Props extends Pick<ParamsOf<'ReviewPageSecondScreen'>, 'gotoScreen'> {
  order: Order;
  answers: ReviewAnswers;
}

function Comment({ order, answers, gotoScreen }: Props) {
  const styles = useStyles(sheet);
  const [comment, setComment] = useState(() => draftOf(commentOn(order)));
  const posting = usePosting({ order, answers, comment, gotoScreen });

  const write = (text: string) => {
    setComment(text);
    keepDraft(commentOn(order), text);
  };
  const back = () => {
    logEvent(AnalyticsName.OrderPast.backScreenText, {
      customer_id: getCustomerID(getState().auth),
    });
    NavigationHelper.goBack();
  };

  return (
    <View style={styles.screen}>
      <NavBar title="2/2" titleStyle={styles.title} customBackAction={back} />
      <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Text style={styles.band}>{t('reviewPageScreen.cmt_from_customer')}</Text>
        <TextField
          accessibilityLabel={t('reviewPageScreen.cmt_from_customer')}
          placeholder={t('reviewPageScreen.place_holder_cmt')}
          value={comment}
          onChangeText={write}
          editable={!posting.isPosted}
          multiline
          autoFocus
          contextMenuHidden
          maxLength={MAX_LENGTH}
          containerStyle={styles.box}
          style={styles.input}
        />
        <Text style={styles.notice}>{t('reviewPageScreen.message_notice_review')}</Text>
        <MainButton
          label={t('reviewPageScreen.send')}
          loading={posting.isBusy}
          onPress={posting.post}
          style={styles.send}
        />
      </KeyboardScroll>
      {posting.isSending && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  title: { fontWeight: 'bold' },
  content: { gap: 16, paddingBottom: 32 },
  band: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: font.body,
    fontWeight: 'bold',
    backgroundColor: ground,
  },
  box: { ...field, flex: 0, minHeight: 186, marginHorizontal: 16, padding: 12 },
  input: { flex: 1, fontSize: font.body, lineHeight: 22, textAlignVertical: 'top' },
  notice: {
    marginHorizontal: 16,
    padding: 12,
    borderRadius: radius.field,
    fontSize: font.note,
    lineHeight: 19,
    color: quietText,
    backgroundColor: ground,
  },
  send: { marginHorizontal: 16 },
});
