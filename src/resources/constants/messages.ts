export const BANNER_TYPE = {
  APP: 'app',
  CAMPAIGN: 'campaign',
  DEFAULT_LIMIT: 4,
  CAMPAIGN_LIMIT: 5,
  CAMPAIGN_OFFSET: 0,
  IS_SURVEY: '1',
} as const;

export const NEWS_TYPE = { STORE: 1, MEDIA: 2, NEWS: 3 } as const;

export const SURVEY_METHOD = {
  FREE_TEXT_INPUT: 1,
  RADIO: 2,
  RADIO_WITH_INPUT: 3,
  CHECKBOX: 4,
  CHECKBOX_WITH_INPUT: 5,
} as const;

/** Words in the chat bot's messages that stand for a text or a link, and what is a link itself. */
export const CHATBOT = {
  SHOP_NAME: 'shop_name',
  SHOP_ADRESS: 'shop_adress',
  PHONE_SHOP: 'phone_shop',
  LINK_TP_NOMINATION: 'link_tp_nomination',
  LINK_EMPTY_TIME: 'link_empty_time',
  UPDATE_RESEVATION: 'update_reservation',
  GOOOGLE_MAP_SHOP_ADRESS: 'google_map_shop_adress',
  INQUIRI_URL: 'inquiri_url',
  THERAPIST_CARD: 'therapist_card',
  CALENDARV2: 'calendarV2',
  URL: /(https?:\/\/|www\.)[-a-zA-Z0-9@:%._\+~#=]{1,256}\.(xn--)?[a-z0-9-]{2,20}\b([-a-zA-Z0-9@:%_\+\[\],.~#?&\/=]*[-a-zA-Z0-9@:%_\+\]~#?&\/=])*/i,
  PHONE: /(\d{2,3})\-?(\d{3,4})\-?(\d{4})/g,
  EMAIL: /\S+@\S+\.\S+/,
  STATUS_CHAT_BOT_ACTIVE: 1,
  STATUS_CHAT_BOT_NO_ACTIVE: 2,
} as const;

export const CHAT_BOT_REPLACE =
  /\b(?:shop_name|link_tp_nomination|link_empty_time|update_reservation|google_map_shop_adress|shop_adress|shop_phone|inquiri_url|therapist_card|calendarV2)\b/gi;
