import type { SurveyAnswerChoice } from '../registry/questionnaire.rules';
import { emptyRegistry, newMemberOf } from '../registry/registry.rules';
import { enteredRows } from './entries.rules';
import { answerLines, surveyToSend } from './survey.rules';

const ticked = { answer_id: 1, content: '腰', isInput: 0, prefixContent: '腰' };
const other = (content?: string) => ({
  answer_id: 2,
  content,
  isInput: '1',
  prefixContent: 'その他',
});

test.each<[string, SurveyAnswerChoice[], string[], object[]]>([
  ['nothing', [], ['未回答'], []],
  [
    'a free text',
    [{ isInput: 1, content: ' 静か ' }],
    ['静か'],
    [{ answer_id: null, content: '静か' }],
  ],
  [
    'an emptied free text',
    [{ isInput: 1, content: '' }],
    ['未回答'],
    [{ answer_id: null, content: '' }],
  ],
  [
    'a choice from the list',
    [{ answer_id: 3, content: 'SNS' }],
    ['SNS'],
    [{ answer_id: 3, content: '' }],
  ],
  [
    'ticks, one with a text',
    [ticked, other('足先 ')],
    ['腰', 'その他 足先'],
    [
      { answer_id: 1, content: '' },
      { answer_id: 2, content: '足先' },
    ],
  ],
  ['a tick whose text was never typed', [other()], ['その他'], [{ answer_id: 2 }]],
  [
    'ticks, one with an emptied text',
    [ticked, other(' ')],
    ['腰'],
    [
      { answer_id: 1, content: '' },
      { answer_id: 2, content: '' },
    ],
  ],
])('%s is shown and sent', (_, answer, lines, sent) => {
  const entry = { question_id: 5, answer };
  expect(answerLines(entry)).toEqual(lines);
  const body = sent.length > 0 ? [{ question_id: 5, answer: sent }] : [];
  expect(JSON.parse(JSON.stringify(surveyToSend([entry])))).toEqual(body);
});

test('what was left out is not shown as data', () => {
  const rows = (values: object) =>
    enteredRows(newMemberOf({ ...emptyRegistry, ...values })).map(([, value]) => value);
  expect(rows({ zip_code1: '160', mailflg: 0 })).toEqual([
    ' ',
    '未設定',
    '',
    ' ',
    '指定なし',
    '',
    '受信しない',
  ]);
  const filled = {
    gender: 1,
    value_year: 1985,
    value_month: 4,
    zip_code1: '160',
    zip_code2: '0023',
  };
  expect(rows(filled).slice(1, 5)).toEqual(['男性', '1985-04', ' ', '160-0023']);
});
