import { useEffect } from 'react';

import { getInfoPolicy, getInfoTerm } from '@/data/api/content';
import { useRead } from '@/data/requests/useRead';
import { recordOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { t } from '@/resources/translator';
import { HtmlText } from '@/ui/HtmlText';
import { LoadState } from '@/ui/UiKit';

import { TextPage } from '../shared/TextPage';

interface Props {
  title: string;
  read: typeof getInfoTerm;
}

/** Read anew at each visit: the text may have changed meanwhile. */
function LegalText({ title, read }: Props) {
  const { data, status, reload } = useRead('text', () => recordOf(read()));
  const visit = useVisit();
  useEffect(() => {
    if (visit > 1) void reload();
  }, [reload, visit]);

  return (
    <TextPage title={title}>
      <LoadState status={status} onRetry={reload}>
        <HtmlText html={data?.Term?.content} />
      </LoadState>
    </TextPage>
  );
}

export const TermOfUseScreen = () => (
  <LegalText title={t('RuleAndPolicy.txtTermsOfServices')} read={getInfoTerm} />
);

export const PolicyScreenMP = () => (
  <LegalText title={t('RuleAndPolicy.txtPrivacyPolicy')} read={getInfoPolicy} />
);
