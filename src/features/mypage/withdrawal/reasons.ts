/** Why customers leave, each with the field it goes to. */
export const reasons = [
  ['not_using', 'リラクゼーションを利用しなくなった'],
  ['use_other_app', '他店のリラクゼーションを利用するようになった'],
  ['not_satisfy_service', '接客・施術サービスに満足できなかった'],
  ['not_satisfy_price', '値段に満足できなかった'],
  ['too_much_email', 'メールマガジンが多かった'],
  ['too_far_to_go', '店舗が遠くて行けなくなった'],
  ['therapist_has_stopped', '指名セラピストがいなくなった'],
  ['others', 'その他'],
] as const;

export type Reason = (typeof reasons)[number][0];

export const hearingOf = (ticked: readonly Reason[], text: string) => ({
  ...Object.fromEntries(reasons.map(([field]) => [field, ticked.includes(field) ? '1' : '0'])),
  other_text: ticked.includes('others') ? text : '',
});
