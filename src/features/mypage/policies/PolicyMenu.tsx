import { webPolicy, webTerms } from '@/data/util/webPages';

import { Menu, openPage } from '../shared/Menu';

/** The pages to which one agrees by registering. */
export const PolicyMenu = ({ policy, terms }: { policy: string; terms: string }) => (
  <Menu
    entries={[
      { label: policy, onPress: () => openPage(webPolicy()) },
      { label: terms, onPress: () => openPage(webTerms()) },
    ]}
  />
);
