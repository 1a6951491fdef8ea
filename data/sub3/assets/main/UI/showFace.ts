import type { Button } from '#engine';

/** For a switch or a tab, whose first child is its look while on and whose second is its look while off. */
export function showFace({ node }: Button, isOn: boolean): void {
  const [on, off] = node.children;
  on.active = isOn;
  off.active = !isOn;
}

/** The current tab stands in front of its panel, the other behind it. */
export function showTab(tab: Button, isCurrent: boolean): void {
  showFace(tab, isCurrent);
  tab.node.zIndex = isCurrent ? 1 : -1;
}
