// The entry of the maker's SDK. It is fetched only on the platforms that carry it.
import { installHost } from './host/installHost';
import { Varn } from './Varn';

/** Creates the globals `qo` and `varn`, keeping any members that the page has already put on them. */
export function publishVarn(): void {
  installHost();
  const page = globalThis as { varn?: object };
  page.varn = Object.assign(new Varn(), { ...(page.varn instanceof Varn ? {} : page.varn) });
}
