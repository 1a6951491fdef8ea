import { BlockInput, call, EditBox, type Label, type NodeProps, ref, refs, Toggle, ToggleGroup } from '#engine';
import type { ButtonName } from '../../main/Core/ButtonName';
import { COMMANDS, LANGUAGE_CODES, UITest } from '../../main/UI/UITest';
import { Pressable } from '../kit/buttons';
import { DARK } from '../kit/colours';
import { at, Full, Picture, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UITest>();
const [testContent, toggleParent, testBtnContent, testBtnXuanChuan] = refs(4);
const languageLb = ref<Label>();
const ROW = 72;

/** `name` is also the text, so the commands' names are not among the typed ones. */
const Key = ({ name, children, ...node }: NodeProps & { name: string }) => (
  <Pressable screen={screen} name={name as ButtonName} instant width={220} height={60} {...node}>
    <Picture frame="white" color="#7a48c4" width={220} height={60} />
    {children ?? <Text text={name} size={30} color="#ffffff" />}
  </Pressable>
);

function Field() {
  const label = ref<Label>();
  return (
    <Picture frame="white" x={120} width={220} height={60}>
      <EditBox label={label} hint="Enter text here..." />
      <Text label={label} size={25} width={210} />
    </Picture>
  );
}

export default (
  <Full name="UITest">
    <UITest
      ref={screen}
      isBlockInputEvents={false}
      {...{ testContent, toggleParent, languageLb, testBtnContent, testBtnXuanChuan }}
    />
    <Sheet edge="top">
      {/* The tab is no wider than the pillar, so that it hides nothing of the game. */}
      <Pressable
        ref={testBtnContent}
        name="test"
        screen={screen}
        instant
        {...at(12, 190)}
        width={44}
        height={70}
        opacity={110}
      >
        <Picture frame="white" color={DARK} width={24} height={60} />
        <Text text="dev" size={20} color="#ffffff" angle={90} />
      </Pressable>
      <Picture
        ref={testContent}
        frame="white"
        color={`${DARK}ee`}
        {...at(290, 530)}
        width={500}
        height={770}
        active={false}
      >
        <BlockInput />
        {Object.entries(COMMANDS).map(([name, command], index) => (
          <node y={330 - ROW * index}>
            <Key name={name} x={-120} />
            {command?.length === 2 && <Field />}
          </node>
        ))}
        <node ref={testBtnXuanChuan} y={-320}>
          <Key name="language" x={-120} />
          <Key name="close" x={120} />
        </node>
        <Text label={languageLb} size={30} color="#ffffff" x={-120} y={-260} />
        <Picture ref={toggleParent} frame="white" color={DARK} y={60} width={500} height={650} active={false}>
          <BlockInput />
          <ToggleGroup checks={[call(screen, 'onToggle')]} />
          {LANGUAGE_CODES.map((code, index) => (
            <Picture
              frame="white"
              x={((index % 3) - 1) * 160}
              y={260 - Math.floor(index / 3) * 100}
              width={140}
              height={80}
            >
              <Toggle />
              <Text text={code} size={32} />
            </Picture>
          ))}
        </Picture>
      </Picture>
    </Sheet>
  </Full>
);
