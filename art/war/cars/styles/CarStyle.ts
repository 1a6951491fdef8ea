import type { Drawing } from '../../ink/shapes';

/** The four colours of an era's car. */
export interface CarColours {
  body: string;
  frame: string;
  trim: string;
  glow: string;
}

/** How an era builds its war car. */
export interface CarStyle {
  /** The floor's front panel round 0,0: x -97..80, y -60..60. `cloth` is the colour of the weapon slot. */
  front(colours: CarColours, cloth: string): Drawing;
  /** What sits on the panel, about 60 x 60 round 0,0. */
  emblem(colours: CarColours): Drawing;
  wheel(colours: CarColours, radius: number): Drawing;
  /** What the car pushes with; 0,0 is where it meets the bed. */
  ram(colours: CarColours): Drawing;
  /** The low parapet before the hero; 0,0 is at his feet. */
  deck(colours: CarColours): Drawing;
}
