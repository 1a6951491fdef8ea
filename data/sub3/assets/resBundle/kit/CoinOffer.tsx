import type { NodeProps, RefTo } from '#engine';
import type { BaseUI } from '../../main/Core/BaseUI';
import { TextButton } from './buttons';
import { Row } from './panels';
import { Picture } from './sheet';
import { Text } from './Text';

/** The shop's offer of coins for a video. */
export const CoinOffer = ({ screen, children, ...node }: NodeProps & { screen: RefTo<BaseUI> }) => (
  <Row name="nod_ad" width={560} height={120} {...node}>
    <Picture frame="rewards/prize_coin" x={-212} y={4} scale={0.56} />
    <Text name="lab_adReward" size={50} x={-152} y={5} anchorX={0} />
    <TextButton name="btn_ad" screen={screen} text="Get" colour="green" x={146} y={7} width={220} height={84}>
      <Picture frame="ui/video" x={96} y={36} scale={0.75} />
    </TextButton>
    {children}
  </Row>
);
