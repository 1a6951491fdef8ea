import { browserRequest } from './browserRequest';
import { deviceId } from './deviceId';
import { type HostOperations, localError } from './hostApi';

/** The host's operations on a page without a platform. */
export const browserHost: HostOperations = {
  login: ({ success, fail, complete }) =>
    void deviceId()
      .then(
        (code) => success?.({ pf: 'qo', code }),
        () => fail?.(localError('平台不支持')),
      )
      .finally(complete),
  request: browserRequest,
  getLaunchOptionsSync: () => ({}),
  getSystemInfoSync: () => ({}),
  getSystemInfo({ success, complete }) {
    success?.({});
    complete?.({});
  },
  setStorageSync: (key, value) => localStorage.setItem(key, value),
  getStorageSync: (key) => localStorage.getItem(key),
  removeStorageSync: (key) => localStorage.removeItem(key),
  getStorage({ key, success, complete }) {
    success?.(localStorage.getItem(key));
    complete?.();
  },
  getStorageInfoSync: () => null,
  getNetworkType({ success, complete }) {
    success?.({ networkType: 'unknown' });
    complete?.({ networkType: 'unknown' });
  },
  onShow() {},
  onHide() {},
  getAccountInfoSync: () => ({ miniProgram: { envVersion: 'develop', version: '1.0.0' } }),
};
