import { scale } from '@/resources/metrics';

/** Room kept free between an answer's text box and the keyboard. */
export const ANSWER_SPACE = scale(65);
