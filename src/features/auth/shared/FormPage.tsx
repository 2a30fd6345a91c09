import { useImperativeHandle, type ReactNode, type Ref } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { page } from '@/ui/look';
import { LoadingComponent, NavBar } from '@/ui/UiKit';
import { useReveal } from '@/ui/useReveal';

import type { FormPageHandle } from './formPlaces';

interface Props {
  title?: string;
  /** In place of the bar with title and back link. */
  bar?: ReactNode;
  /** The form on the page: the first of its messages comes into view. */
  form?: { page: Ref<FormPageHandle>; isSending: boolean };
  /** Covers the screen, as it is while the form is sent. */
  isBusy?: boolean;
  /** More room between the focused field and the keyboard. */
  extraSpace?: number;
  children: ReactNode;
}

/** A scrolling page with a form. A tap beside the fields closes the keyboard. */
export function FormPage({
  title,
  bar,
  form,
  isBusy = form?.isSending,
  extraSpace,
  children,
}: Props) {
  const styles = useStyles(sheet);
  const { scroll, content, reveal } = useReveal();
  useImperativeHandle(form?.page, () => ({ reveal }));

  return (
    <View style={styles.screen}>
      {bar ?? <NavBar title={title} />}
      <KeyboardScroll
        ref={scroll}
        extraSpace={extraSpace}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
      >
        <View ref={content} style={styles.content}>
          {children}
        </View>
      </KeyboardScroll>
      {isBusy && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  scroll: { flex: 1 },
  content: { paddingHorizontal: Dimens.marginHorizontal, paddingTop: 24, paddingBottom: 40 },
});
