import { call, type Label, ref } from '#engine';
import { complianceTexts } from '../../QoC_CONFIG/texts';
import { AppEvent } from '../../QoLibs/core/AppEvent';
import { appProxy } from '../../QoLibs/core/appProxy';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { BATTLE_BUNDLE } from '../battleBundle';
import { TextButton } from '../kit/buttons';
import { CreamPlate } from '../kit/panels';
import { POPUP_INNER_WIDTH, PopupFrame } from '../kit/PopupFrame';
import { DarkText } from '../kit/Text';
import { Colors } from '../kit/theme';

const inBattle = () => appProxy.curScene.endsWith(BATTLE_BUNDLE);

/** The age tip, the privacy policy or the user agreement, by `type`. */
class QoCompliancePopup extends PopupBase<{ type: number }> {
  titleLabel!: Label;
  textLabel!: Label;
  /** Asked for on the loading screen, it also shows at home, but not over the battle that a launch option starts. */
  override onlyScene = inBattle();

  override onLoad(): void {
    super.onLoad();
    this.hear(AppEvent.SCENE_CHANGED, () => inBattle() && this.removeUI());
  }

  override init({ type }: { type: number }): void {
    this.titleLabel.text = complianceTexts[type].title;
    this.textLabel.text = complianceTexts[type].text;
  }
}

const popup = ref<QoCompliancePopup>();
const title = ref<Label>();
const text = ref<Label>();
const close = call(popup, 'removeUI');

export const QoCompliancePopupPrefab = (
  <node name="QoCompliancePopup">
    <QoCompliancePopup ref={popup} bgColor={Colors.shade} titleLabel={title} textLabel={text} />
    <PopupFrame height={780} title="" titleLabel={title} onClose={close}>
      <CreamPlate y={48} width={POPUP_INNER_WIDTH} height={556}>
        <DarkText x={-238} y={4} width={476} size={27} align="left" wrap label={text} />
      </CreamPlate>
      <TextButton
        name="btnConfirm"
        y={-298}
        width={POPUP_INNER_WIDTH}
        height={104}
        hue="gold"
        text="确定"
        onClick={close}
      />
    </PopupFrame>
  </node>
);
