import type { Flag, Id, Numeric } from './base';

export interface BannerItem {
  id?: Id;
  read_status?: Flag;
  url?: string;
  news_id?: Id | null;
  title1?: string;
  title2?: string;
  created?: string;
  image_sp?: string;
  image_pc?: string;
  image_width?: Numeric;
  image_height?: Numeric;
  /** "1" for a survey. */
  is_survey?: Flag;
  /** Leads to a place for customers. */
  is_login_user?: Flag;
}

export interface News {
  id?: Id;
  title?: string;
  summary?: string;
  start_dt?: string;
  created?: string;
  /** "2" for news that is a web page, the one of `url1`. */
  link_type?: Id;
  url1?: string;
  /** HTML. */
  free_space_pc?: string;
}

export interface NewsEntry {
  News?: News;
}

/** What a notice is, for its read mark. */
export interface ReadMark {
  id: Id;
  /** "1" banner, "2" coupon, "3" news, "4" review. */
  type: string;
}

/** A popup that the chain has put up for a screen. */
export interface CmsPopup {
  id: Id;
  /** 1 question, 2 follow-up, 3 picture, 4 picture with a link, 5 questionnaire. */
  type?: Id;
  state_name_id?: Id;
  image1?: string;
  title?: string;
  title_status?: Id;
  title_color?: string;
  btclose_status?: Id;
  button1_status?: Id;
  button1_content?: string;
  button2_status?: Id;
  button2_content?: string;
  display_type?: Id;
  radio_button_status?: Id;
  android_link?: string;
  ios_link?: string;
  is_unity_link?: Id;
  survey_category_id?: Id;
}

export interface CmsPopupEntry {
  Popup: CmsPopup;
}

export interface Marathon {
  molecular?: Numeric;
  denominator?: Numeric;
}

export interface LegalText {
  /** HTML. */
  Term?: { content?: string };
}

/** A questionnaire with an unlock code. */
export interface Survey {
  id: Id;
  password?: string;
  start_date?: string;
  end_date?: string;
  Question?: {
    id: Id;
    type?: Id;
    content?: string;
    is_required?: Flag;
    min_char?: Numeric;
    Selection?: { id: Id; question_id?: Id; content?: string }[];
  }[];
}

export interface SurveyQuestion {
  id: Id;
  /** 0 is optional. */
  type?: Numeric;
  /** 1 text, 2 list, 3 one choice, 4 several choices, 5 several with texts. */
  method?: Numeric;
  /** HTML. */
  question?: string;
  answer?: { id: Id; content?: string; is_input?: Flag }[] | null;
}

export interface SurveyV2 {
  question?: SurveyQuestion[];
  image?: string;
  description?: string;
  image_complete?: string;
}

export interface BingoMission {
  id: Id;
  index?: Numeric;
  image?: string;
  mission_name?: string;
  mission_description?: string;
  is_completed?: Flag;
  coach?: { images?: string[] };
}

export interface BingoDetail {
  is_approved?: Flag;
  start_date?: string;
  end_date?: string;
  title_image?: string;
  background_color?: string;
  missions?: BingoMission[];
  clear_image?: string;
  mission_conditions?: { gift_image?: string; is_completed?: Flag }[];
  entry_period_from?: string;
  entry_period_to?: string;
  entry_image?: string;
  bingo_ticket_id?: Id;
  description?: string;
  entry_description?: string;
}

export interface BingoCompletionNotice {
  title?: string;
  content?: string;
  reward_type?: string;
  reward_value_point?: Numeric;
  expire_date?: string;
  reward_item_name?: string;
  reward_title?: string;
}
