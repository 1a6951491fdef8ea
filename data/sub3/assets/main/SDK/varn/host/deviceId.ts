const DATABASE = { name: 'qo_sdk', version: 2, store: 'device', key: 'uuid' };
const DIGITS = 24;

/** The id with which this browser logs in, made at its first use. */
export async function deviceId(): Promise<string> {
  const { name, version, store, key } = DATABASE;
  const opening = indexedDB.open(name, version);
  opening.onupgradeneeded = () => {
    if (!opening.result.objectStoreNames.contains(store)) opening.result.createObjectStore(store, { keyPath: 'name' });
  };
  const database = await resultOf(opening);
  try {
    // One transaction reads and writes, so two pages that start together agree on one id.
    const devices = database.transaction(store, 'readwrite').objectStore(store);
    const known = await resultOf<{ value?: string } | undefined>(devices.get(key));
    if (known?.value) return known.value;
    const value = newId();
    devices.put({ name: key, value });
    return value;
  } finally {
    database.close();
  }
}

/** The id is the browser's only proof of identity, so it must not be guessable. */
function newId(): string {
  const digits = Array.from(crypto.getRandomValues(new Uint32Array(DIGITS)), (word) => (word % 36).toString(36));
  return `web_${digits.join('')}`;
}

function resultOf<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
