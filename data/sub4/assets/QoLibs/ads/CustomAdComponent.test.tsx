import { afterEach, expect, it, vi } from 'vitest';
import { director, instantiate } from '#engine';
import { headless } from '#engine/testing/headless';
import { QoConfig } from '../config/QoConfig';
import { qo } from '../host/qo';
import { basicsProxy } from '../save/basicsProxy';
import { CustomAdComponent } from './CustomAdComponent';

afterEach(() => vi.restoreAllMocks());

it.each([
  { what: 'an ad that shows', adId: 0, show: () => Promise.resolve(), counted: 2 },
  { what: 'an ad that fails to show', adId: 1, show: () => Promise.reject(new Error('No fill')), counted: 0 },
  { what: 'a host without such ads', adId: 2, show: null, counted: 0 },
  { what: 'a unit that is not configured', adId: 3, show: () => Promise.resolve(), counted: 0 },
])('counts $counted of two showings of $what', async ({ adId, show, counted }) => {
  const stage = await headless();
  QoConfig.ad = { open: true, customAdIds: ['a', 'b', 'c'] };
  basicsProxy.init({ custom_ad_num: 0 });
  vi.spyOn(qo, 'createCustomAd').mockReturnValue(show && { show, hide() {}, onError() {} });
  const node = director.root.addChild(
    instantiate(
      <node>
        <CustomAdComponent adId={adId} delay={500} />
      </node>,
    ),
  );
  await stage.run(0.4);
  expect(basicsProxy.getAdNum('custom_ad_num')).toBe(0);
  await stage.run(0.2);
  node.x += 10;
  node.active = false;
  node.active = true;
  await stage.run(0.1);
  expect(basicsProxy.getAdNum('custom_ad_num')).toBe(counted);
});
