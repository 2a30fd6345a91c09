import { t } from '@/resources/translator';

/** Why customers leave, each with the field it goes to. */
export const reasons = [
  ['not_using', t('Withdrawal.not_using')],
  ['use_other_app', t('Withdrawal.use_other_app')],
  ['not_satisfy_service', t('Withdrawal.not_satisfy_service')],
  ['not_satisfy_price', t('Withdrawal.not_satisfy_price')],
  ['too_much_email', t('Withdrawal.too_much_email')],
  ['too_far_to_go', t('Withdrawal.too_far_to_go')],
  ['therapist_has_stopped', t('Withdrawal.therapist_has_stopped')],
  ['others', t('Withdrawal.others')],
] as const;

export type Reason = (typeof reasons)[number][0];

export const hearingOf = (ticked: readonly Reason[], text: string) => ({
  ...Object.fromEntries(reasons.map(([field]) => [field, ticked.includes(field) ? '1' : '0'])),
  other_text: ticked.includes('others') ? text : '',
});
