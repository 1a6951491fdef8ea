import { expect, test, vi } from 'vitest';
import { Asset } from '#engine';
import { headless } from '#engine/testing/headless';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { qo } from '../host/qo';
import { ComponentBase } from './ComponentBase';
import { FragmentBase } from './FragmentBase';

class Counted extends Asset {
  freed = false;
  protected free(): void {
    this.freed = true;
  }
}

test('a component gives back exactly the references that it took, and frees what arrives too late', async () => {
  const stage = await headless();
  const node = await stage.add(
    <node>
      <ComponentBase />
    </node>,
  );
  const holder = node.requireComponent(ComponentBase);
  const [own, shared, late] = ['own', 'shared', 'late'].map((name) => new Counted(name));
  shared.addRef();
  holder.addRef(own);
  holder.addRef(own);
  holder.decRef(shared);
  expect([own.refCount, shared.refCount]).toEqual([2, 1]);

  node.destroy();
  stage.step();
  holder.addRef(shared);
  holder.addRef(late);
  expect([own.freed, shared.refCount, shared.freed, late.freed]).toEqual([true, 1, false, true]);
});

test('hiding a component ends only what it hears while shown, and showing it resumes that', async () => {
  const heard: string[] = [];
  class Listener extends ComponentBase {
    override onLoad(): void {
      this.hear(AppEvent.DAY_UPDATE, () => heard.push('always'));
      this.hearWhileShown(AppEvent.DAY_UPDATE, () => heard.push('shown'));
    }
    /** Without a call of the base class, which a subclass may forget. */
    override onDestroy(): void {}
  }
  const stage = await headless();
  const node = await stage.add(
    <node>
      <Listener />
    </node>,
  );
  for (const change of [() => {}, () => (node.active = false), () => (node.active = true), () => node.destroy()]) {
    change();
    stage.step();
    EventManager.instance.emit(AppEvent.DAY_UPDATE);
    heard.push('|');
  }
  expect(heard.join(' ')).toBe('always shown | always | always shown | |');
});

test('a tab page counts as a page of the host while it is active', async () => {
  const told: string[] = [];
  vi.spyOn(qo, 'onPageStart').mockImplementation((name) => void told.push(`start ${name}`));
  vi.spyOn(qo, 'onPageEnd').mockImplementation((name) => void told.push(`end ${name}`));
  const stage = await headless();
  const page = await stage.add(
    <node name="Store">
      <FragmentBase />
    </node>,
  );
  page.active = false;
  page.active = true;
  expect(told).toEqual(['start Store', 'end Store', 'start Store']);
});
