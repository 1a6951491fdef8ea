import { EditBox, type Label, type NodeProps, ref, type RefFor } from '#engine';
import { Sunk } from './panels';
import { Text } from './Text';

interface NumberFieldProps extends NodeProps {
  width: number;
  box: RefFor<EditBox>;
  hint?: string;
}

/** An input field for a number. */
export function NumberField({ box, hint = '', ...node }: NumberFieldProps) {
  const label = ref<Label>();
  return (
    <Sunk height={66} {...node}>
      <EditBox ref={box} label={label} hint={hint} numeric maxLength={16} />
      <Text width={node.width - 24} size={26} label={label} />
    </Sunk>
  );
}
