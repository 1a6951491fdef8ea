// What the host app puts into its web view, for development: it hears the games' signals and shows them.
// Alerts stay real, so the page is blocked as it is on a phone.
(() => {
  const KEPT = 30;

  function note(message) {
    const earlier = JSON.parse(sessionStorage.getItem('host-messages') ?? '[]');
    const line = `${new Date().toLocaleTimeString()} ${document.title}: ${message}`;
    sessionStorage.setItem('host-messages', JSON.stringify([...earlier, line].slice(-KEPT)));

    const tag = Object.assign(document.createElement('output'), { textContent: `host ← ${message}` });
    tag.style.cssText =
      'position:fixed;left:4px;bottom:4px;z-index:99;padding:2px 8px;border-radius:6px;' +
      'background:#000a;color:#fff;font:11px monospace;pointer-events:none';
    document.documentElement.append(tag);
    tag.animate({ opacity: [1, 1, 0] }, 1500).onfinish = () => tag.remove();
  }

  const block = window.alert.bind(window);
  window.alert = (word) => {
    block(word);
    note(`alert "${word}"`);
  };
  const postMessage = (message) => note(`Jt_ShortVibrate ${JSON.stringify(message)}`);
  window.webkit = { messageHandlers: { Jt_ShortVibrate: { postMessage } } };
})();
