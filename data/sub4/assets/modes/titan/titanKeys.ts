import { figureNamed, pictureNamed } from '#engine';

export const TITAN_FOLDER = 'entity/titan/';

/** The pool keys of the prefabs in `TITAN_FOLDER`. */
export const TitanKey = {
  titan: (titanId: number) => `titan${titanId}`,
  hero: (roleId: number) => `superSolder${roleId}`,
  skill: (attack: number) => `titanSkill${attack}`,
};

export const titanFigureOf = (titanId: number) => figureNamed(`titan/t${titanId}/${TitanKey.titan(titanId)}`);
export const titanFaceOf = (titanId: number) => pictureNamed(`titan/t${titanId}/face`);
export const heroFigureOf = (roleId: number) => figureNamed(`titan/hero${roleId}/${TitanKey.hero(roleId)}`);
