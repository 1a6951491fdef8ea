import type { Manifest } from '../../engine/assets/formats';

export const pictureNames = ({ atlases }: Manifest) =>
  Object.entries(atlases).flatMap(([folder, { pictures }]) => Object.keys(pictures).map((name) => `${folder}/${name}`));

/** A game's names as additions to the engine's interfaces, so that a misspelt one does not compile. */
export function declarations(manifest: Manifest): string {
  const names = {
    Pictures: pictureNames(manifest),
    Figures: Object.keys(manifest.figures),
    Sounds: Object.keys(manifest.sounds),
  };
  const interfaces = Object.entries(names).map(([kind, list]) => {
    const members = list.toSorted().map((name) => `    ${JSON.stringify(name)}: true;\n`);
    return `  interface ${kind} {\n${members.join('')}  }\n`;
  });
  return `// Written by \`npm run content\`.\nexport {};\ndeclare module '../engine/assets/names' {\n${interfaces.join('')}}\n`;
}
