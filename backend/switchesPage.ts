import { page } from './html';
import { allPaths } from './paths';

const form = (title: string, body: string) => `<section><h2>${title}</h2>${body}</section>`;

/** The page of switches; it works through `/__/state`, `/__/switch` and `/__/next`. */
export const switchesPage = (): string =>
  page(
    'Stand-in backend',
    form(
      'Clock',
      `<p id="now" class="big"></p>
      <p class="row"><button data-ahead="15">+15 min</button><button data-ahead="60">+1 hour</button><button data-ahead="1440">+1 day</button></p>
      <p class="row"><input id="clock" type="datetime-local"><button data-do="clock">Set</button></p>`,
    ) +
      form(
        'Maintenance and load',
        `<p id="level"></p>
        <p class="row"><button data-level="0">Normal</button><button data-level="1">Maintenance for an hour</button><button data-level="2">High load</button><button data-level="3">Reduced service</button></p>
        <p><button class="plain" data-do="end">Jump to the end of the maintenance</button></p>`,
      ) +
      form(
        'Generation of tabs, home and shop pages',
        '<p class="row"><button data-status="1">Newer</button><button data-status="0">Older</button></p>',
      ) +
      form(
        'Menu before a booking',
        '<p class="row"><button data-menu="2">Newer screens</button><button data-menu="1">Older screen</button><button data-menu="">None</button></p>',
      ) +
      form(
        'Payments',
        `<p class="soft">Paying and giving up are buttons on the payment pages.</p>
        <p class="row"><button data-payments='{"bank":"page"}'>The bank asks</button><button data-payments='{"bank":"html"}'>It asks in a text</button><button data-payments='{"bank":"none"}'>It doesn’t ask</button></p>
        <p class="row"><button data-payments='{"refuses":true}'>Refuse</button><button data-payments='{"late":3}'>Confirm late</button><button data-payments='{"late":99}'>Never confirm</button><button data-payments='{"broken":3}'>Fail three times</button><button data-payments='{"endsTwice":true}'>Come back twice</button></p>
        <p><button class="plain" data-payments='{"bank":"page","refuses":false,"late":1,"broken":0,"endsTwice":false}'>As usual</button></p><p id="payments" class="soft"></p>`,
      ) +
      form(
        'Next answer of a path',
        `<p><input id="path" list="paths" placeholder="coupons.json"><datalist id="paths">${allPaths
          .map(({ path }) => `<option>${path.replace('/api/v2/', '')}</option>`)
          .join('')}</datalist></p>
        <p class="row"><select id="kind"><option value="json">Status and body</option><option value="html">A web page</option><option value="none">No answer at all</option><option value="cut">Cut connection</option></select>
        <input id="status" type="number" value="400" aria-label="Status"><input id="times" type="number" value="1" aria-label="Times"></p>
        <p><label><input id="done" type="checkbox"> The request does its work all the same</label></p>
        <p><textarea id="body" rows="3">{"ErrorTitle":"予約エラー","ErrorDetail":"この時間は予約できません。"}</textarea></p>
        <p><button data-do="next">Set</button></p><ul id="waiting"></ul>`,
      ) +
      form(
        'Customers',
        '<p class="soft">Everybody’s password is velmora123.</p><div id="customers"></div>',
      ) +
      form('Mails and text messages', '<div id="messages"></div>') +
      form(
        'Push message',
        `<p><input id="title" value="べるもらからのお知らせ"></p><p><input id="text" value="ご予約の時間が近づいています。"></p>
        <p><textarea id="data" rows="3">{"type":"news","deep_link":""}</textarea></p>
        <p class="soft">Data: url, state_name and state_id, deep_link, channel_id and shop_id, data_waiting_cancel, or type "visit_offer" or "scheduled_entry" with shop_no, shop_id, therapist_id.</p>
        <p><button data-do="push">Send</button></p>`,
      ) +
      form(
        'Link into the app',
        `<p><input id="link" value="/launch_app?state=mypage"></p>
        <p class="soft">Reaches the running app. To start it with a link, open it at /?link=..., with a push message at /?push={"data":{...}}.</p>
        <p><button data-do="link">Open</button></p>`,
      ) +
      form('Flags', '<dl id="flags"></dl>') +
      form(
        'Requests',
        '<p><button class="plain" data-do="reset">Start the world anew</button></p><pre id="requests"></pre>',
      ) +
      `<script>${script}</script>`,
    `.row{display:flex;flex-wrap:wrap;gap:8px}.row>*{flex:1 1 auto;width:auto}.big{font-size:28px;font-weight:700}pre{white-space:pre-wrap;font-size:13px;margin:0}
    .item{border-top:1px solid var(--line);padding:10px 0}.code{font-size:24px;font-weight:700;letter-spacing:4px}#flags{grid-template-columns:1fr 120px;align-items:center}body{overflow-wrap:anywhere}#done{width:auto;min-height:0}`,
  );

const script = String.raw`
const $ = (id) => document.getElementById(id);
const esc = (text) => String(text ?? '').replace(/[&<>"]/g, (c) => '&#' + c.charCodeAt(0) + ';');
const send = (path, body) => fetch('/__/' + path, {method: 'POST', headers: {'content-type': 'application/json'}, body: JSON.stringify(body)}).then(show);
const fill = (id, html) => { const place = $(id); if (place.last !== html) place.innerHTML = place.last = html; };
let state;
async function show() {
  state = await (await fetch('/__/state')).json();
  $('now').textContent = state.now;
  if (!$('clock').value) $('clock').value = state.local;
  $('level').textContent = ['Normal', 'Maintenance', 'High load', 'Reduced service'][state.level];
  $('payments').textContent = JSON.stringify(state.payments);
  fill('waiting', state.waiting.map((one) => '<li>' + esc(one)).join(''));
  fill('customers', state.customers.map((one) => '<div class="item">' + esc(one.name) + ' <b>' + esc(one.email) + '</b><br><span class="soft">' + esc(one.story) + '</span>' + (one.sessions ? ' <button class="plain" data-out="' + one.id + '">End session</button>' : '') + '</div>').join(''));
  fill('messages', [...state.mails, ...state.texts].sort((a, b) => b.at.localeCompare(a.at)).map((one) => '<div class="item"><span class="soft">' + esc(one.at + ' ' + one.to) + '</span><br>' + esc(one.title) + (one.code ? '<div class="code">' + esc(one.code) + '</div>' : '<br>' + esc(one.text)) + '</div>').join('') || '<p class="soft">None yet.</p>');
  if (!$('flags').contains(document.activeElement)) fill('flags', Object.entries(state.flags).map(([name, value]) => '<dt>' + name + '</dt><dd><input data-flag="' + name + '" value="' + esc(JSON.stringify(value)) + '"></dd>').join(''));
  fill('requests', state.requests.map(esc).join('\n'));
}
const actions = {
  clock: () => send('switch', {now: $('clock').value}),
  end: () => send('switch', {now: state.maintenanceEnd}),
  next: () => {
    const kind = $('kind').value, body = $('body').value;
    const answer = kind === 'json' ? {status: +$('status').value, body: JSON.parse(body || '{}')} : kind === 'html' ? {status: +$('status').value, html: body} : {fail: kind};
    send('next', {path: $('path').value, times: +$('times').value, isDone: $('done').checked, ...answer});
  },
  push: () => send('switch', {push: {messageId: String(Date.now()), notification: {title: $('title').value, body: $('text').value}, data: JSON.parse($('data').value || '{}')}}),
  link: () => send('switch', {link: $('link').value}),
  reset: () => send('reset', {}),
};
addEventListener('click', ({target}) => {
  const {ahead, level, status, menu, payments, out, do: action} = target.dataset;
  if (ahead) send('switch', {ahead: +ahead});
  if (level) send('switch', {level: +level});
  if (status) send('switch', {flags: {status: +status}});
  if (menu !== undefined) send('switch', {flags: {flag_show_menu_shop: !!menu, menu_ui_version: menu || '2'}});
  if (payments) send('switch', {payments: JSON.parse(payments)});
  if (out) send('switch', {endSession: +out});
  if (action) actions[action]();
});
addEventListener('change', ({target}) => {
  if (!target.dataset.flag) return;
  let value = target.value;
  try { value = JSON.parse(value); } catch {}
  send('switch', {flags: {[target.dataset.flag]: value}});
});
show();
setInterval(show, 3000);
`;
