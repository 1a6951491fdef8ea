// The 2D layer of both games. Nothing in here needs a browser: that half is `#engine/browser/boot`.
export { BoneFollower } from './animation/BoneFollower';
export { ClipPlayer, type FrameClip } from './animation/ClipPlayer';
export { MotionStreak } from './animation/MotionStreak';
export { Particles } from './animation/Particles';
export { Skeleton } from './animation/Skeleton';
export { TrackEntry } from './animation/TrackEntry';
export { Asset } from './assets/Asset';
export { Atlas } from './assets/Atlas';
export { Bundle, type BundleContent, type PrefabEntry } from './assets/Bundle';
export { bundles } from './assets/bundles';
export { content } from './assets/content';
export { Figure } from './assets/Figure';
export { inTime } from './assets/inTime';
export { loadCode } from './assets/loadCode';
export { loadLater, loadNow } from './assets/loadOrder';
export {
  type FigureName,
  figureNamed,
  type PictureName,
  pictureNamed,
  type SoundName,
  soundNamed,
} from './assets/names';
export { tracked } from './assets/pending';
export { Picture } from './assets/Picture';
export { PrefabAsset } from './assets/PrefabAsset';
export { Sound } from './assets/Sound';
export { assign } from './assign';
export { audio, AudioEvent } from './audio/audio';
export { AudioSource } from './audio/AudioSource';
export { isCrowdedOut, Playing, playSound } from './audio/Playing';
export { BlockInput } from './controls/BlockInput';
export { Button, ButtonEvent } from './controls/Button';
export { EditBox } from './controls/EditBox';
export { ScrollEvent, ScrollView } from './controls/ScrollView';
export { Slider } from './controls/Slider';
export { Toggle, ToggleGroup } from './controls/Toggle';
export { Camera } from './draw/Camera';
export { Graphics } from './draw/Graphics';
export { Mask } from './draw/Mask';
export { ProgressBar } from './draw/ProgressBar';
export { Sprite, type SpriteFit } from './draw/Sprite';
export { Tail } from './draw/Tail';
export { Emitter } from './events/Emitter';
export { ScopedEmitter } from './events/ScopedEmitter';
export { guarded, onFault, reportFault } from './faults';
export { TouchEvent, TouchType } from './input/TouchEvent';
export { Layout } from './layout/Layout';
export { FILL, Widget } from './layout/Widget';
export { director, DirectorEvent } from './loop/director';
export { game, GameLifeEvent } from './loop/game';
export { DESIGN_HEIGHT, DESIGN_WIDTH, view, ViewEvent } from './loop/view';
export { Calendar } from './math/Calendar';
export { Color } from './math/Color';
export { Rect } from './math/Rect';
export { clamp, DEGREES, lerp, type Point, RADIANS, Vec2 } from './math/Vec2';
export { BoxCollider, CircleCollider, Collider, PolygonCollider } from './physics/Collider';
export { type Contact, ContactEvent, PIXELS_PER_UNIT, type RayHit } from './physics/contacts';
export { physics } from './physics/physics';
export { type BodyType, RigidBody } from './physics/RigidBody';
export { Call, call } from './prefab/Call';
export { instantiate } from './prefab/instantiate';
export type { ComponentProps, NodeProps } from './prefab/jsx';
export { Prefab, type PrefabChildren, Ref, ref, type RefFor, refs, type RefTo } from './prefab/Prefab';
export { SaveGuard } from './storage/SaveGuard';
export { Label } from './text/Label';
export { RichText } from './text/RichText';
export { Component, type ComponentType } from './tree/Component';
export { isValid, Node } from './tree/Node';
export { NodePool } from './tree/NodePool';
export { TRANSFORM_CHANGED, TransformBit } from './tree/Spatial';
export { type Easing, EASINGS } from './tween/easing';
export { stopTweens } from './tween/running';
export { Tween, tween } from './tween/Tween';
