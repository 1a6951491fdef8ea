import { figureNamed, pictureNamed } from '#engine';

export const TITAN_FOLDER = 'entity/titan/';

/** The pool keys of the prefabs in `TITAN_FOLDER`. */
export const TitanKey = {
  titan: (titanId: number) => `titan${titanId}` as const,
  hero: (roleId: number) => `superSolder${roleId}` as const,
  skill: (attack: number) => `titanSkill${attack}` as const,
};

export const titanFigureOf = (titanId: number) => figureNamed(`titan/t${titanId}/${TitanKey.titan(titanId)}`);
export const titanFaceOf = (titanId: number) => pictureNamed(`titan/t${titanId}/face`);
export const heroFigureOf = (roleId: number) => figureNamed(`titan/hero${roleId}/${TitanKey.hero(roleId)}`);
