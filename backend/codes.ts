import type { World } from './world';

/** Every mail and text message brings this code; any other one is wrong. */
export const CODE = '1234';

/** Accepts a code once for each time that one was sent to the address or number. */
export const acceptCode = (world: World, code: unknown, ...sentTo: unknown[]): boolean => {
  const to = sentTo.map(String).find((one) => world.openCodes.has(one));
  return String(code) === CODE && to !== undefined && world.openCodes.delete(to);
};

export const sendMailCode = (world: World, to: string, title = '認証コードのお知らせ'): void => {
  const text = `認証コード：${CODE}　24時間以内に入力してください。`;
  world.mails.push({ to, title, text, at: world.stampNow(), code: CODE });
  world.openCodes.add(to);
};

export const sendTextCode = (world: World, to: string): void => {
  const text = `【べるもら】認証コード：${CODE}`;
  world.texts.push({ to, title: 'SMS', text, at: world.stampNow(), code: CODE });
  world.openCodes.add(to);
};
