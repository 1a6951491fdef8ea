// Fixed scenes with as much alive as the games' heaviest.
import {
  BoxCollider,
  CircleCollider,
  Component,
  figureNamed,
  Label,
  type NodeProps,
  type Prefab,
  RigidBody,
  Skeleton,
  Sprite,
  tween,
} from '#engine';
import { measureFlatSprites } from './flatSprites';

Object.assign(window, { measureFlatSprites });

const many = (count: number, make: (index: number) => Prefab) =>
  Array.from({ length: count }, (_, index) => make(index));
const between = (min: number, max: number) => min + Math.random() * (max - min);

/** Crosses the screen again and again, as enemies and bullets do. */
class Traveller extends Component {
  speed = 0;

  override update(dt: number): void {
    const x = this.node.x + this.speed * dt;
    this.node.x = x > 375 ? x - 750 : x < -375 ? x + 750 : x;
  }
}

class Pacer extends Component {
  override onLoad(): void {
    const way = { x: between(-80, 80), y: between(-80, 80) };
    tween(this.node)
      .by(between(0.5, 1.5), way, { easing: 'sineInOut' })
      .by(between(0.5, 1.5), { x: -way.x, y: -way.y })
      .repeatForever()
      .start();
  }
}

class Counter extends Label {
  private count = 1000;

  override update(): void {
    this.text = String((this.count = 1000 + ((this.count + 7) % 9000)));
  }
}

/** Keeps the balls awake: what reaches the bottom comes in at the top. */
class Recycled extends Component {
  override update(): void {
    if (this.node.y < -640) this.node.y = 640;
  }
}

const Enemy = ({ index, children }: { index: number } & NodeProps) => (
  <node x={between(-375, 375)} y={between(-600, 500)}>
    <Skeleton
      figure={figureNamed(`enemy/l1_1/Enemy${1 + (index % 3)}`)}
      animation="zou1"
      timeScale={between(0.8, 1.2)}
    />
    {children}
  </node>
);

const labels = () =>
  many(15, (index) => (
    <node x={(index % 3) * 250 - 250} y={640 - Math.floor(index / 3) * 50}>
      {index < 3 ? <Counter outline={3} /> : <Label text={`关卡 ${index}`} outline={3} />}
    </node>
  ));

export const Battle = () => (
  <node>
    <node width={750} height={1334}>
      <Sprite frame="enemy/l1_1/bg" fit="tile" />
    </node>
    {many(135, (index) => (
      <node x={between(-300, 0)} y={between(-200, 300)}>
        <Skeleton figure={figureNamed(`car/t1_1/CarEquip${index % 2 ? 1 : 3}`)} animation="attack" />
      </node>
    ))}
    {many(60, (index) => (
      <Enemy index={index}>
        <Traveller speed={-140} />
      </Enemy>
    ))}
    {many(200, () => (
      <node x={between(-375, 375)} y={between(-200, 300)} angle={between(-20, 20)} width={24} height={24}>
        <Sprite frame="ui/icon_meteor" />
        <Traveller speed={700} />
      </node>
    ))}
    {many(25, (index) => (
      <node x={(index % 5) * 150 - 300} y={-400 - Math.floor(index / 5) * 60}>
        <Sprite frame="ui/square_gold" />
      </node>
    ))}
    {labels()}
  </node>
);

export const Figures = () => (
  <node>
    {many(500, (index) => (
      <Enemy index={index}>
        <Pacer />
      </Enemy>
    ))}
  </node>
);

export const Balls = () => (
  <node>
    {[-390, 390].map((x) => (
      <node x={x} width={30} height={3000}>
        <BoxCollider />
      </node>
    ))}
    {many(24, (index) => (
      <node
        x={(index % 4) * 180 - 290 + (index & 4) * 12}
        y={Math.floor(index / 4) * 180 - 500}
        width={50}
        height={50}
        angle={45}
      >
        <Sprite frame="white" />
        <BoxCollider friction={0} />
      </node>
    ))}
    {many(600, () => (
      <node x={between(-350, 350)} y={between(-600, 640)} width={24} height={24}>
        <Sprite frame="ui/icon_coin" />
        <RigidBody linearDamping={0.5} />
        <CircleCollider radius={12} />
        <Recycled />
      </node>
    ))}
    {labels()}
  </node>
);
