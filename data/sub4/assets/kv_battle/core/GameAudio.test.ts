import { expect, it } from 'vitest';
import { SoundsName } from '../../QoC/SoundsName';
import { heardSounds, shootingRange } from '../testing/shootingRange';
import { GameAudio } from './GameAudio';

it('a crowd of hits in one frame leaves a channel for the warning', async () => {
  const { stage } = await shootingRange();
  const sounds = heardSounds();
  for (let hit = 0; hit < 60; hit++) GameAudio.instance.play(SoundsName.ROLE_ATTACK);
  GameAudio.instance.play(SoundsName.ENEMY_HORDES);
  stage.step();
  GameAudio.instance.play(SoundsName.ROLE_ATTACK);
  expect(sounds.flat()).toEqual([SoundsName.ROLE_ATTACK, SoundsName.ENEMY_HORDES, SoundsName.ROLE_ATTACK]);
});
