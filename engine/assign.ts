import type { Point } from './math/Vec2';

/** A node's `position` reads as a vector but takes any point. */
type Values<T> = { [Key in keyof T]?: Key extends 'position' ? Point : T[Key] };

/** `Object.assign`, but the compiler checks the names and types of the properties. */
export const assign: <T extends object>(target: T, values: Values<NoInfer<T>>) => T = Object.assign;
