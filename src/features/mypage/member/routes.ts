import type { UserInfo } from '@/types/state';

/** What the member's list tells a screen of the one detail it changes. */
interface Edit<Field extends keyof UserInfo> {
  infoDetail: Pick<UserInfo, Field>;
}

export type NameEdit = Edit<'name'>;
export type GenderEdit = Edit<'gender'>;
export type BirthDateEdit = Edit<'birth_date'>;
export type EmailEdit = Edit<'email'>;
export type PhoneEdit = Edit<'phone_no'>;

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ChangeNameUser: NameEdit;
    ChangeGenderUserScreen: GenderEdit;
    ChangeDOBUserScreen: BirthDateEdit;
    ChangeMailUserScreen: EmailEdit;
    ChangePhoneNumberScreen: PhoneEdit;
  }
}
