import { Suspense } from 'react';

import { getState } from '@/data/access';
import { maskPopupIsRead } from '@/data/session/popupContent';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { showFullModal } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import type { CmsPopup } from '@/types/content';
import { lazyPart } from '@/ui/lazyPart';
import { inTurn } from '@/ui/popup/turns';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    PopupSurveyComponent: typeof import('./PopupSurveyComponent').PopupSurveyComponent;
  }
}

const PopupSurveyComponent = lazyPart('PopupSurveyComponent');

/** A tap beside a campaign popup leaves it where it is. */
const stay = () => undefined;

/** One after another. Gives whether the customer has closed them all, and goes on from the last. */
export async function showPopupAllCms(popups: readonly CmsPopup[]): Promise<boolean> {
  RuntimeFlags.isBackFromCheckInToTop = false;
  for (const popup of popups) {
    if (sameId(popup.display_type, 1)) {
      maskPopupIsRead(popup.id, getCustomerID(getState().auth));
    }
    const closed = inTurn((goOn) =>
      showFullModal(
        <Suspense>
          <PopupSurveyComponent key={popup.id} popup={popup} callBack={goOn} />
        </Suspense>,
        stay,
      ),
    );
    RuntimeFlags.flagHiddenPopupCms = true;
    if (!(await closed)) return false;
  }
  return true;
}
