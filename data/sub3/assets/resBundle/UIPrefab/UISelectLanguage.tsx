import { call, Layout, ref, refs, ScrollView, Toggle } from '#engine';
import { UISelectLanguage } from '../../main/UI/UISelectLanguage';
import { Pressable } from '../kit/buttons';
import { Row } from '../kit/panels';
import { CloseButton, Panel, Plaque } from '../kit/popup';
import { at, Full, Picture, Shade, Sheet } from '../kit/sheet';
import { Text } from '../kit/Text';

const screen = ref<UISelectLanguage>();
const list = ref<ScrollView>();
const [toggleParent, checkmark] = refs(2);

/** Seven and a half rows, so that the player sees that the list scrolls. */
const LIST_HEIGHT = 900;

export default (
  <Full name="UISelectLanguage">
    <UISelectLanguage ref={screen} toggleParent={toggleParent} list={list} />
    <Shade />
    <Sheet name="content">
      <node name="top">
        <node name="nod_scrollView">
          <Panel top={190} bottom={1200} />
          <node name="view" {...at(375, 262)} anchorY={1} width={548} height={LIST_HEIGHT}>
            <ScrollView ref={list} content={toggleParent} />
            <node ref={toggleParent} name="toggleParent" anchorY={1} width={548}>
              <Layout type="column" spacingY={8} paddingY={8} />
              <Row name="toggle" width={522} height={104}>
                <Toggle checkMark={checkmark} checks={[call(screen, 'onToggle')]} />
                <Picture frame="panels/choice_off" x={203} y={3} />
                <Picture ref={checkmark} name="checkmark" frame="panels/row_picked" width={530} height={112}>
                  <Picture frame="panels/choice_on" x={203} y={3} />
                </Picture>
                <Text size={42} x={-219} y={3} anchorX={0} />
              </Row>
            </node>
          </node>
          <CloseButton screen={screen} top={190} />
        </node>
        <Pressable name="btn_language" screen={screen} {...at(375, 198)} width={416} height={104}>
          <Plaque width={416} />
          <Picture frame="panels/globe" x={-139} y={3} />
          <Text text="Language" size={46} rim x={31} y={5} width={250} />
        </Pressable>
      </node>
    </Sheet>
  </Full>
);
