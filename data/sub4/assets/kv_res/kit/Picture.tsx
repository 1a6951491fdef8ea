import { FILL, type NodeProps, type PictureName, type RefFor, Sprite, type SpriteFit, Widget } from '#engine';

export interface PictureProps extends NodeProps {
  frame?: PictureName;
  color?: string;
  fit?: SpriteFit;
  sprite?: RefFor<Sprite>;
  solid?: boolean;
}

/** A sprite node, at the picture's natural size unless a size is given. A picture with borders is nine-sliced. */
export const Picture = ({ frame, color, fit, sprite, solid, children, ...node }: PictureProps) => (
  <node {...node}>
    <Sprite ref={sprite} fit={fit} frame={frame} color={color} solid={solid} />
    {children}
  </node>
);

/** A picture whose node stands at the origin of the drawing. */
export const Drawn = (picture: PictureProps) => <Picture fit="pivot" {...picture} />;

/** What follows the prefix in each of the names that begin with it. */
export type After<Name, Prefix extends string> = Name extends `${Prefix}${infer Rest}` ? Rest : never;
export type IconName = After<PictureName, 'ui/icon_'>;

/** `size` is the side of the icon's square, of which the drawing fills about two thirds. */
export const Icon = ({ icon, size, ...rest }: PictureProps & { icon: IconName; size: number }) => (
  <Picture frame={`ui/icon_${icon}`} width={size} height={size} {...rest} />
);

/** The striped plum ground of a tab page, as large as its parent. */
export const PageGround = () => (
  <Picture name="ground" frame="ui/stripes" fit="tile" solid>
    <Widget {...FILL} />
  </Picture>
);
