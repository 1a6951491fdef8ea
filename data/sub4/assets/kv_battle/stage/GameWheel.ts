import { Component } from '#engine';
import { gameMgr } from '../core/GameManager';

/** Turns a wheel as fast as the convoy runs. */
export class GameWheel extends Component {
  override update(dt: number): void {
    if (gameMgr.isEnd || gameMgr.pause) return;
    this.node.angle -= gameMgr.wheelSpeed * dt * gameMgr.gameSpeed;
  }
}
