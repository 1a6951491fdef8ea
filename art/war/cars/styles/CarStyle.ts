import type { Drawing } from '../../ink/shapes';

/** The four colours of an era's car. */
export interface CarColours {
  body: string;
  frame: string;
  trim: string;
  glow: string;
}

/** The parts that give an era's war car its look. */
export interface CarStyle {
  /** The floor's front panel: x -97..80, y -60..60. `cloth` is the colour of the weapon slot. */
  front(colours: CarColours, cloth: string): Drawing;
  /** The emblem on the panel, about 60 x 60, centred on 0,0. */
  emblem(colours: CarColours): Drawing;
  wheel(colours: CarColours, radius: number): Drawing;
  /** The ram at the car's front; 0,0 is where it meets the bed. */
  ram(colours: CarColours): Drawing;
  /** The low parapet in front of the hero; 0,0 is at the hero's feet. */
  deck(colours: CarColours): Drawing;
}
