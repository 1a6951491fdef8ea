import { type GameData, MAX_LIFE } from './GameData';

const SECONDS_PER_LIFE = 300;
const LIVES_PER_VIDEO = 3;

type Lives = Pick<GameData, 'life' | 'life_time'>;

/** Grants the lives that have fallen due by `now` (unix seconds) and keeps the countdown to the next one. */
export function refillLives(record: Lives, now: number): void {
  if (record.life >= MAX_LIFE) return;
  const due = record.life_time;
  // A longer wait than one period can only come from a clock that was set back.
  if (!due || !(due - now <= SECONDS_PER_LIFE)) record.life_time = now + SECONDS_PER_LIFE;
  else if (now > due) {
    const count = Math.ceil((now - due) / SECONDS_PER_LIFE);
    record.life = Math.min(MAX_LIFE, record.life + count);
    record.life_time = record.life === MAX_LIFE ? null : due + count * SECONDS_PER_LIFE;
  }
}

export function grantVideoLives(record: Lives): void {
  record.life = Math.min(MAX_LIFE, record.life + LIVES_PER_VIDEO);
}
