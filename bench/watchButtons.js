// Notes how far each button of the home moves down or up after it could first be pressed.
(() => {
  const starts = new Map();
  globalThis.moves = new Map();
  const look = () => {
    const home = document.querySelector('[data-testid="home"]');
    for (const button of home?.querySelectorAll('button, a, [role="button"], [role="link"]') ??
      []) {
      const { top, height } = button.getBoundingClientRect();
      if (!height || button.disabled || button.ariaDisabled === 'true') continue;
      if (!starts.has(button)) starts.set(button, top);
      const way = Math.abs(top - starts.get(button));
      if (way > (globalThis.moves.get(button) ?? 0)) globalThis.moves.set(button, way);
    }
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
})();
