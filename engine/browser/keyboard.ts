import type { Keyboard } from '../controls/EditBox';
import { view } from '../loop/view';
import { FONT_FAMILY } from './SystemTypeface';

/** Lays an HTML input over the edit box: nothing else brings up the phone's keyboard. */
export const keyboardOver =
  (canvas: HTMLCanvasElement): Keyboard =>
  (box, typed, done) => {
    const { x, yMax, width, height } = box.node.getWorldBounds();
    const px = (design: number) => `${(design * canvas.clientWidth) / view.width}px`;
    const field = Object.assign(document.createElement('input'), {
      value: box.text,
      placeholder: box.hint,
      maxLength: box.maxLength,
      inputMode: box.numeric ? 'decimal' : 'text',
    });
    field.style.cssText = `position: fixed; box-sizing: border-box; font: 16px ${FONT_FAMILY};
      left: ${px(x)}; top: ${px(view.height - yMax)}; width: ${px(width)}; height: ${px(height)}`;
    const close = () => field.blur();
    field.addEventListener('input', () => typed(field.value));
    field.addEventListener('keydown', ({ key }) => key === 'Enter' && close());
    field.addEventListener('blur', () => {
      canvas.removeEventListener('pointerdown', close);
      field.remove();
      done();
    });
    canvas.addEventListener('pointerdown', close);
    canvas.after(field);
    field.focus();
    return close;
  };
