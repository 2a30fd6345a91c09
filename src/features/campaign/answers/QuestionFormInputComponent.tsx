import { useState } from 'react';

import type { Id } from '@/types/base';

import type { AnswerReport } from './answers.rules';
import { AnswerTextBox, type FocusHandlers } from './AnswerTextBox';
import { useTypingPause } from './waitingTexts';

interface Props extends FocusHandlers {
  label?: string;
  id?: Id;
  chooseAnswerSection: (report: AnswerReport) => void;
  defaultValue?: string;
}

const PAUSE = 300;

export function QuestionFormInputComponent({
  label,
  id,
  chooseAnswerSection,
  defaultValue,
  ...focus
}: Props) {
  const [text, setText] = useState(defaultValue);
  const pause = useTypingPause(defaultValue, PAUSE, (content) =>
    chooseAnswerSection({ isInput: 1, answer_id: id, content }),
  );
  const type = (next: string) => {
    setText(next);
    pause.type(next);
  };
  return (
    <AnswerTextBox {...focus} label={label} text={text} onType={type} onLeave={pause.report} />
  );
}
