import type { ProvinceList } from './GameHttpInterface';

/** By their code in the national standard GB/T 2260. */
// oxfmt-ignore
const PROVINCES = {
  p11: '北京', p12: '天津', p13: '河北', p14: '山西', p15: '内蒙古', p21: '辽宁', p22: '吉林', p23: '黑龙江',
  p31: '上海', p32: '江苏', p33: '浙江', p34: '安徽', p35: '福建', p36: '江西', p37: '山东',
  p41: '河南', p42: '湖北', p43: '湖南', p44: '广东', p45: '广西', p46: '海南',
  p50: '重庆', p51: '四川', p52: '贵州', p53: '云南', p54: '西藏',
  p61: '陕西', p62: '甘肃', p63: '青海', p64: '宁夏', p65: '新疆', p71: '台湾', p81: '香港', p82: '澳门',
};

/** The server's list, with the missing provinces appended. */
export function withAllProvinces(answer: ProvinceList | null): Required<ProvinceList> {
  const known = answer?.list ?? [];
  const missing = Object.entries(PROVINCES)
    .filter(([code]) => !known.some((entry) => entry.province_code === code))
    .map(([code, province]) => ({ province, province_code: code, num: 1 }));
  return { ...answer, list: [...known, ...missing] };
}
