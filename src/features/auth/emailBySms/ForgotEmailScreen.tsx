import { PhoneBirthForm } from './PhoneBirthForm';

/** First step to a forgotten login address. */
export const ForgotEmailScreen = () => <PhoneBirthForm actionKey="FORGOT_EMAIL" />;
