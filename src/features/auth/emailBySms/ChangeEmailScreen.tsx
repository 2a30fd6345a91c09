import { PhoneBirthForm } from './PhoneBirthForm';

const withoutBlanks = (text: string) => text.replace(/\s/g, '');

/** First step to a new login address for someone who can't log in. */
export const ChangeEmailScreen = () => (
  <PhoneBirthForm actionKey="CONFIRM_CHANGE_EMAIL" keep={withoutBlanks} />
);
