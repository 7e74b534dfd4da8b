/** No page may close itself: what is left is a page without the app, and a way back. */
export function quitApp() {
  const page = `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><title>Stridon</title>
    <meta name="viewport" content="width=device-width"><body style="font:18px system-ui;text-align:center;padding:30vh 20px">
    <p>Stridon 已关闭</p><p><a href="${encodeURI(window.location.origin)}">重新打开</a></p>`;
  window.location.replace(URL.createObjectURL(new Blob([page], {type: 'text/html'})));
}
