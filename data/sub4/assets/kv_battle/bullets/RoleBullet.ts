import { BaseBullet } from './BaseBullet';

/** A hero's bullet. */
export class RoleBullet extends BaseBullet {}
