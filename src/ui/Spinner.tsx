// oxlint-disable-next-line no-restricted-imports -- Here it gets its name.
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { t } from '@/resources/translator';

/** Says to screen readers, too, that something is on its way. */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator
    accessible
    accessibilityRole="progressbar"
    accessibilityLabel={t('Kit.loading')}
    {...props}
  />
);
