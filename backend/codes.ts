import type { World } from './world';

/** Every mail and text message brings this code; any other one is wrong. */
export const CODE = '1234';

export const isCode = (code: unknown): boolean => String(code) === CODE;

export const sendMailCode = (world: World, to: string, title = '認証コードのお知らせ'): void => {
  const text = `認証コード：${CODE}　24時間以内に入力してください。`;
  world.mails.push({ to, title, text, at: world.stampNow(), code: CODE });
};

export const sendTextCode = (world: World, to: string): void => {
  const text = `【べるもら】認証コード：${CODE}`;
  world.texts.push({ to, title: 'SMS', text, at: world.stampNow(), code: CODE });
};
