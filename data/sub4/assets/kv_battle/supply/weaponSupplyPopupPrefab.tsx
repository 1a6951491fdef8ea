import { call, FILL, type Label, type Prefab, ref, refs, type Sprite, Widget } from '#engine';
import { TextButton } from '../../kv_res/kit/buttons';
import { Picture } from '../../kv_res/kit/Picture';
import { POPUP_INNER_WIDTH, PopupFrame } from '../../kv_res/kit/PopupFrame';
import { Text } from '../../kv_res/kit/Text';
import { Colors } from '../../kv_res/kit/theme';
import { WeaponSupplyPopup } from './WeaponSupplyPopup';

export function weaponSupplyPopupPrefab(): Prefab {
  const popup = ref<WeaponSupplyPopup>();
  const [title, content, count] = refs<Label>(3);
  const [ad, free, close] = refs(3);
  const weapon = ref<Sprite>();
  const button = { y: -196, width: POPUP_INNER_WIDTH, height: 120, size: 46 };
  return (
    <node name="WeaponSupplyPopup">
      <Widget {...FILL} />
      <WeaponSupplyPopup
        ref={popup}
        bgColor={Colors.shade}
        titleLabel={title}
        contentLabel={content}
        weaponSprite={weapon}
        weaponNumLabel={count}
        adNode={ad}
        freeNode={free}
        closeNode={close}
      />
      <PopupFrame
        height={600}
        title=""
        hue="orange"
        titleLabel={title}
        onClose={call(popup, 'onBtnClose')}
        closeButton={close}
      >
        <Text y={206} width={POPUP_INNER_WIDTH} size={30} label={content} />
        <Picture frame="ui/plate_blue" y={24} width={POPUP_INNER_WIDTH} height={270}>
          <Picture frame="ui/inset" y={5} width={POPUP_INNER_WIDTH - 32} height={226} />
          <Picture x={-70} y={5} scale={1.55} fit="picture" sprite={weapon} />
          <Text x={112} y={-4} size={52} text="×" />
          <Text x={138} y={2} size={84} align="left" color="#ffe27a" label={count} />
        </Picture>
        <TextButton ref={ad} name="btnAd" {...button} hue="gold" text="领 取" video onClick={call(popup, 'onBtnAd')} />
        <TextButton
          ref={free}
          name="btnFree"
          {...button}
          hue="green"
          text="免费领取"
          onClick={call(popup, 'onBtnFree')}
        />
      </PopupFrame>
    </node>
  );
}
