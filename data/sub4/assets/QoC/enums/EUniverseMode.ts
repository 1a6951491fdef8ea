/** The kind of the current universe. Compare by order: a fusion universe is a chaos universe too. */
export const EUniverseMode = { E_Normal: 0, E_Chaos: 1, E_Fusion: 2 } as const;
export type EUniverseMode = (typeof EUniverseMode)[keyof typeof EUniverseMode];
