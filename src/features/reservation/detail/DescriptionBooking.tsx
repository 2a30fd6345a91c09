import { textSize } from '@/resources/metrics';
import type { ReservationShop } from '@/types/reservation';
import { HtmlText } from '@/ui/HtmlText';

import { Section } from './sections';

/** What the shop asks its guests to mind. */
export function DescriptionBooking({ shop }: { shop: ReservationShop }) {
  return (
    <Section of="section_4">
      {!!shop.remarks && <HtmlText html={shop.remarks} textStyle={{ fontSize: textSize(15) }} />}
    </Section>
  );
}
