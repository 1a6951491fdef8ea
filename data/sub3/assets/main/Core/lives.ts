import { type GameData, MAX_LIFE } from './GameData';

const SECONDS_PER_LIFE = 300;
const LIVES_PER_VIDEO = 3;

type Lives = Pick<GameData, 'life' | 'life_time'>;

/** Grants the lives that are due by `now` (unix seconds) and updates the countdown to the next one. */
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

/**
 * Spends a life, or returns false. Also starts the countdown, as the player may leave without seeing the menu again.
 */
export function takeLife(record: Lives, now: number): boolean {
  // Only the menu refills the lives: some may have come due during the last levels.
  if (record.life <= 0) refillLives(record, now);
  if (record.life <= 0) return false;
  // A video can fill the lives without clearing the due time: the life that was on its way still comes.
  record.life_time ||= now + SECONDS_PER_LIFE;
  record.life--;
  return true;
}

/**
 * When all lives will be back; null if they are full. Spending and videos change this moment, the timed refill does
 * not.
 */
export function livesFullAt({ life, life_time }: Lives): number | null {
  return life >= MAX_LIFE ? null : (life_time ?? 0) + (MAX_LIFE - 1 - life) * SECONDS_PER_LIFE;
}

export function grantVideoLives(record: Lives): void {
  record.life = Math.min(MAX_LIFE, record.life + LIVES_PER_VIDEO);
}
