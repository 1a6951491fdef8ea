// How loud a sound is and how it behaves in a crowd. What comes often is soft, what decides something is loud.
import type { SoundPlan } from '../../engine/assets/formats';

/** `loud`: LUFS of the loudest 0.4 s. */
export const PLANS = {
  swarm: { loud: -33, atOnce: 3, gap: 0.08, rank: 0 },
  hit: { loud: -31, atOnce: 3, gap: 0.08, rank: 1 },
  shot: { loud: -30, atOnce: 4, gap: 0.08, rank: 2 },
  heavy: { loud: -28, atOnce: 3, gap: 0.09, rank: 3 },
  cry: { loud: -26, atOnce: 2, gap: 0.3, rank: 4 },
  /** Harm to the player: it must come through the noise of his own weapons. */
  harm: { loud: -25, atOnce: 1, gap: 0.25, rank: 5 },
  blast: { loud: -25, atOnce: 2, gap: 0.15, rank: 5 },
  money: { loud: -27, atOnce: 2, gap: 0.1, rank: 6 },
  /** A drawn card that is better than common: it must ring out over the ticks of the other cards. */
  prize: { loud: -22, atOnce: 3, gap: 0.05, rank: 7 },
  skill: { loud: -18, atOnce: 2, gap: 0.1, rank: 7, duck: 4 },
  button: { loud: -26, atOnce: 2, gap: 0.03, rank: 8 },
  signal: { loud: -18, atOnce: 1, gap: 0.5, rank: 9, duck: 8 },
  /** Endless sounds. */
  air: { loud: -32, atOnce: 2, gap: 0, rank: 9 },
} satisfies Record<string, Omit<SoundPlan, 'name'> & { loud: number }>;

export type Plan = keyof typeof PLANS;
