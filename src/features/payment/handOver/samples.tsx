import { useState } from 'react';

import { Opener, Sample } from '@/ui/gallery/Sample';

import { PopupSecurityGMO } from './PopupSecurityGMO';

/** For the page of the UI kit: no payment shows it yet. */
export function BankQuestionSection() {
  const [isShown, setShown] = useState(false);
  return (
    <Sample name="PopupSecurityGMO">
      <Opener label="本人認証" onPress={() => setShown(true)} />
      <PopupSecurityGMO setShowPopupSecurity={isShown} onSubmit={() => setShown(false)} />
    </Sample>
  );
}
