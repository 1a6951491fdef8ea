import { BoxCollider, Component, type Label, type Node, type Skeleton } from '#engine';
import { eDoorType } from '../../../QoC/enums/eDoorType';
import type { OrganTypeInfo } from '../../../QoC/rows/modeRows';

/** The sign before a gate's number, and its light before and after the crowd's first touch. */
const LOOKS: Record<number, { sign: string; light?: string; touched?: string } | undefined> = {
  [eDoorType.mulDoor]: { sign: 'X', light: 'lv', touched: 'lv_huang' },
  [eDoorType.addDoor]: { sign: '+', light: 'lv', touched: 'lv_huang' },
  [eDoorType.subDoor]: { sign: '-', light: 'hong', touched: 'hong_zi' },
  [eDoorType.lockDoor]: { sign: '' },
};

/** A plank with one or two gates. A gate's collider has the gate's `eDoorType` as its tag. */
export class DropPlank extends Component {
  /** The gates, each with its label and its light. A lock is always gate 0, and has no light. */
  addSensorArr: Node[] = [];
  addSensorLabel: Label[] = [];
  spineArr: (Skeleton | null)[] = [];
  organInfo: OrganTypeInfo | null = null;
  /** True once one of the gates has acted on the crowd: the other is then ignored. */
  isDoSensor = false;
  private isDoLight = false;

  initData(organ: OrganTypeInfo): void {
    this.organInfo = organ;
    this.addSensorArr.forEach((gate, index) => {
      const [kind, num] = [organ.type[index], organ.num[index]];
      const look = LOOKS[kind];
      if (look) this.setNumValue(index, look.sign + num);
      if (look?.light) this.setSpineAnim(index, look.light);
      gate.requireComponent(BoxCollider).tag = kind;
      gate.name = `sensor${num}`;
    });
  }

  numberOf(gate: Node): number {
    return this.organInfo?.num[this.addSensorArr.indexOf(gate)] || 0;
  }

  /** Only the first gate that the crowd touches lights up. */
  lightUp(gate: Node, kind: number): void {
    const touched = LOOKS[kind]?.touched;
    if (this.isDoLight || !touched) return;
    this.isDoLight = true;
    this.setSpineAnim(this.addSensorArr.indexOf(gate), touched);
  }

  setSpineAnim(index: number, animation: string): void {
    if (this.spineArr[index]?.set(animation) === null) console.log('光效动画有问题.');
  }

  setNumValue(index: number, value: string | number): void {
    const label = this.addSensorLabel.at(index);
    if (label?.isValid) label.text = value;
  }

  removePlank(): void {
    this.node.destroy();
  }
}
