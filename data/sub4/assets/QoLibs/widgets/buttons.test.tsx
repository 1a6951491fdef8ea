import { beforeEach, expect, test, vi } from 'vitest';
import { audio, AudioEvent, ref } from '#engine';
import { headless } from '#engine/testing/headless';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { EventManager } from '../core/EventManager';
import { ReportUtil } from '../report/ReportUtil';
import { AppBase } from '../ui/AppBase';
import { ButtonAudioType, CustomButton } from './CustomButton';
import { CustomToggle } from './CustomToggle';

const stage = await headless({ game: 'data/sub4' });
const trace: string[] = [];
const place = { name: 'btnGo', x: 300, y: 300, width: 100, height: 100 };

AppBase.init();
appProxy.buttonSound = { path: 'btn', bundleName: 'Sounds' };
audio.on(AudioEvent.REQUESTED, (name: string) => trace.push(`sound ${name}`));
EventManager.instance.on(AppEvent.AUDIO_CLICK, (name: string) => trace.push(`event ${name}`));

beforeEach(() => {
  trace.length = 0;
  vi.spyOn(ReportUtil, 'lastEvent').mockImplementation((kind, name) => void trace.push(`${kind} ${name}`));
});

const button = (settings: Partial<Pick<CustomButton, 'audioType' | 'ac' | 'path'>>) =>
  stage.add(
    <node {...place}>
      <CustomButton {...settings} />
    </node>,
  );

test.each([
  [{}, ['sound btn']],
  [{ audioType: ButtonAudioType.NONE }, []],
  [{ audioType: ButtonAudioType.CLIP }, []],
  [{ audioType: ButtonAudioType.CLIP, ac: 'btn_close' }, ['sound btn_close']],
  [{ audioType: ButtonAudioType.PATH, path: 'btn_gold' }, ['sound btn_gold']],
  [{ audioType: ButtonAudioType.EVENT }, ['event btnGo']],
] as const)('a tap on a button with %o gives %j and is reported', async (settings, heard) => {
  stage.tap(await button(settings));
  expect(trace).toEqual([...heard, 'button btnGo']);
});

test('switched off, a button is grey, silent and unreported', async () => {
  const node = await button({});
  node.requireComponent(CustomButton).interactable = false;
  stage.tap(node);
  expect([node.grey, trace]).toEqual([true, []]);
  node.requireComponent(CustomButton).interactable = true;
  stage.tap(node);
  expect([node.grey, trace.length]).toEqual([false, 2]);
});

test('a toggle shows exactly one of its marks, however it is changed', async () => {
  const [on, off] = [ref(), ref()];
  const node = await stage.add(
    <node {...place}>
      <CustomToggle isChecked checkMark={on} unCheckMark={off} />
      <node ref={on} name="on" />
      <node ref={off} name="off" />
    </node>,
  );
  const shown = () => node.children.filter((mark) => mark.active).map((mark) => mark.name);
  expect(shown()).toEqual(['on']);
  stage.tap(node);
  expect(shown()).toEqual(['off']);
  node.requireComponent(CustomToggle).setIsCheckedWithoutNotify(true);
  expect(shown()).toEqual(['on']);
});
