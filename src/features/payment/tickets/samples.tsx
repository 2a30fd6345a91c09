import { getAllListServiceTicket } from '@/data/api/payments';
import { tellFailure } from '@/data/requests/failure';
import { listOf } from '@/data/util/response';
import { Opener, Sample } from '@/ui/gallery/Sample';

import { checkSTAvaiable } from './ShareServiceTicket';

/** For whoever is signed in to the app. */
async function giveFirst() {
  try {
    const [ticket = { reward_item_id: '' }] = (await listOf(getAllListServiceTicket())) ?? [];
    await checkSTAvaiable(ticket);
  } catch (failure) {
    tellFailure(failure);
  }
}

/** The way to give a ticket away, for the page of the UI kit: no screen offers it yet. */
export const TicketSection = () => (
  <Sample name="ShareServiceTicket">
    <Opener label="回数券を贈る" onPress={giveFirst} />
  </Sample>
);
