import type { FastifyInstance } from 'fastify';

import { hostOf } from '../shopCards';

type Option = string | { content: string; isInput: true };

const other: Option = { content: 'その他', isInput: true };

const question = (id: number, type: 0 | 1, method: number, text: string, options: Option[]) => ({
  id,
  type,
  method,
  question: text,
  answer: options.map((option, index) => ({
    id: String(id * 10 + index + 1),
    content: typeof option === 'string' ? option : option.content,
    is_input: typeof option === 'string' ? '0' : '1',
  })),
});

/** One question for each kind of answer. */
const questions = [
  question(11, 1, 2, '<strong>べるもらを知ったきっかけ</strong>をお選びください。', [
    '友人・知人の紹介',
    'インターネット検索',
    'SNS',
    '店舗の看板',
    'チラシ',
  ]),
  question(12, 1, 3, '当店を選ばれた<strong>一番の理由</strong>は何ですか？', [
    '家や職場から近い',
    '料金が手ごろ',
    '予約が取りやすい',
    other,
  ]),
  question(13, 0, 4, '特に疲れを感じるところはどこですか？（複数選択可）', [
    '首・肩',
    '腰',
    '足',
    '目',
  ]),
  question(14, 0, 5, 'ご興味のあるサービスをお選びください。（複数選択可）', [
    'もみほぐし',
    '足つぼ',
    'ヘッドスパ',
    other,
  ]),
  question(15, 0, 1, 'ご意見・ご要望がございましたらお聞かせください。', ['']),
];

/** The questions of the registration; every other questionnaire asks the same. */
export const register = (app: FastifyInstance): void => {
  app.get('/api/v2/surveys/get_data_survey.json', (request) => ({
    status: 200,
    data: {
      image: `${hostOf(request)}/images/banners/survey.png`,
      description: 'より良いサービスのために、ご意見をお聞かせください。',
      image_complete: `${hostOf(request)}/images/banners/thanks.png`,
      question: questions,
    },
  }));
};
