import type { Button } from '#engine';

/** Shows a switch or tab as on or off: the button's first child is the "on" look, the second the "off" look. */
export function showFace({ node }: Button, isOn: boolean): void {
  const [on, off] = node.children;
  on.active = isOn;
  off.active = !isOn;
}

/** Draws the current tab in front of its panel, and the other tab behind it. */
export function showTab(tab: Button, isCurrent: boolean): void {
  showFace(tab, isCurrent);
  tab.node.zIndex = isCurrent ? 1 : -1;
}
