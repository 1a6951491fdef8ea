// The entry of the maker's SDK. It is fetched only on the platforms that carry it.
import { installHost } from './host/installHost';
import { Varn } from './Varn';

/** Makes the globals `qo` and `varn`. What the page has put on either of them stays. */
export function publishVarn(): void {
  installHost();
  const page = globalThis as { varn?: object };
  page.varn = Object.assign(new Varn(), { ...(page.varn instanceof Varn ? {} : page.varn) });
}
