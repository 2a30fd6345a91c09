export const escape = (text: unknown): string =>
  String(text ?? '').replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);

const style = `
:root{color-scheme:light dark;--ground:#f6f3ef;--card:#fff;--text:#2b2622;--soft:#7a706a;--line:#e6dfd8;--accent:#ed4901}
@media(prefers-color-scheme:dark){:root{--ground:#1c1a19;--card:#292624;--text:#f3eee9;--soft:#b0a69e;--line:#3d3835}}
*{box-sizing:border-box}
body{margin:0;background:var(--ground);color:var(--text);font:16px/1.75 system-ui,'Hiragino Sans','Noto Sans JP',sans-serif}
main{max-width:680px;margin:0 auto;padding:24px 16px 64px}
h1{font-size:22px;line-height:1.4;margin:0 0 16px}h2,h3{font-size:17px;margin:28px 0 6px}
p{margin:0 0 12px}a{color:var(--accent)}small,.soft{color:var(--soft)}
section{background:var(--card);border:1px solid var(--line);border-radius:12px;padding:16px;margin:0 0 16px}
section>:first-child{margin-top:0}section>:last-child{margin-bottom:0}
.button,button{display:inline-block;min-height:44px;padding:8px 18px;border:1px solid var(--accent);border-radius:22px;background:var(--accent);color:#fff;font:inherit;font-weight:600;text-decoration:none;cursor:pointer}
.button.plain,button.plain{background:none;color:var(--accent)}
input,select,textarea{width:100%;min-height:44px;padding:8px 12px;border:1px solid var(--line);border-radius:8px;background:var(--ground);color:inherit;font:inherit}
dl{display:grid;grid-template-columns:auto 1fr;gap:6px 16px;margin:0}dt{color:var(--soft)}dd{margin:0}`;

/** In the app's frame a page says where it is and leaves its links to the app, as on a phone. */
const report = `if (parent !== window) {
  parent.postMessage({loaded: location.href}, '*');
  addEventListener('click', (event) => {
    const link = event.target.closest('a[href]');
    if (!link) return;
    event.preventDefault();
    parent.postMessage({request: link.href}, '*');
  });
}`;

/** A plain page in the shops' colours. */
export const page = (title: string, body: string, more = ''): string =>
  `<!doctype html><html lang="ja"><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1"><title>${escape(title)}</title><style>${style}${more}</style><script>${report}</script><main><h1>${escape(title)}</h1>${body}</main></html>`;
