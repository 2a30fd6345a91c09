import { appVersion } from '@/platform/device';
import type { Id, Payload } from '@/types/base';
import type {
  BingoCompletionNotice,
  BingoDetail,
  CmsPopupEntry,
  Marathon,
  Survey,
  SurveyV2,
} from '@/types/content';

import { query } from './query';
import { get, post } from './request';
import { customerId, withCustomer } from './signedIn';

export const getPopupMarathon = () =>
  get<Marathon>(query('/api/v2/popups/get_all_popup_marathon', [['customer_id', customerId()]]));

export const getAllPopupSurvey = () =>
  get<CmsPopupEntry[]>(
    query('/api/v2/popups/get_all_old_popup', [
      ['customer_id', customerId()],
      ['app_version', appVersion],
      ['platform', 'android'],
    ]),
  );

interface PopupMark {
  popup_id: Id;
  customer_id: Id;
}

export const updatePopupReader = (body: PopupMark) =>
  post('api/v2/popups/update_status_display', body);

export const updateStatusPopup = (body: PopupMark) =>
  post('api/v2/popups/add_popup_status_log', body);

/** A customer in the answer may take surveys. */
export const checkPrivilege = () =>
  post<{ Customer?: object }>(
    '/api/v2/customers/check_privilege.json',
    withCustomer('Customer', { is_login: customerId() ? 1 : 0 }),
  );

export const getSurveys = () => get<{ Survey: Survey }[]>('/api/v2/surveys.json');

export const getSurveysRegister = (place?: Id | null, categoryId?: Id) =>
  get<Payload<SurveyV2>>(
    query('/api/v2/surveys/get_data_survey.json', [
      ['place', place],
      ['survey_category_id', categoryId],
    ]),
  );

export const registerSurvey = (body: object) =>
  post<{ Answer?: { answer_id?: Id } }>('/api/v2/surveys.json', body);

export const submitSurveyAnswer = (body: object) =>
  post('/api/v2/surveys/submit_survey_customer_answer', body);

export const createResultPopup = (fields: { customer_id?: Id; popup_id: Id; answer: string }) =>
  post('/api/v2/popups.json', withCustomer('PopupAnswer', fields));

export const getBingoDetail = (params: { is_dark_mode: 0 | 1 }) =>
  get<Payload<BingoDetail> & { status?: number }>('api/v2/bingo/detail', { params });

export const getPopupCompleteBingo = () =>
  get<Payload<BingoCompletionNotice[]> & { status?: number }>(
    'api/v2/bingo/check_completion_popup',
  );

export const getSettingBingo = () => get<Payload<{ is_approved?: Id }>>('api/v2/bingo/get_setting');

export const registerBingoParticipation = (body: { BingoCustomer: { bingo_ticket_id: Id } }) =>
  post('api/v2/bingo/approve_bingo', body);
