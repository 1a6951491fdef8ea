import { expect, test, vi } from 'vitest';
import { Asset } from '#engine';
import { headless } from '#engine/testing/headless';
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
