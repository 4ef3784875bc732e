/*
 * Describes the pages around pharmacists, patients and inquiries; the registry adds them right
 * after those for short videos.
 */
import type { PageEntry } from '@/platform/pages'

/**
 * Titles repeat here, three times for 咨询 and twice each for 用药人信息 and 咨询记录, so only the path tells
 * such pages apart. The two entries with `softinputMode` carry the same pair of keyboard settings;
 * whoever changes one should look at the other.
 */
export const consultationPages: PageEntry[] = [
  { path: 'pages/drugGroup/drugGroup', ownHeader: true, sample: '?templateId=1&componentId=sets' },
  { path: 'pages/pharmacistDetail/pharmacistDetail', ownHeader: true, sample: '?id=1' },
  { path: 'promotion/new_features/selectuser/selectuser', title: '用药人信息' },
  { path: 'promotion/new_features/newpatient/newpatient', title: '用药人信息', sample: '?id=503' },
  { path: 'promotion/springrain/rain/rain', title: '咨询' },
  { path: 'promotion/springrain/found/found', title: '咨询', ownHeader: true },
  { path: 'promotion/springrain/cydetails/cydetails', title: '咨询', ownHeader: true, sample: '?id=1' },
  { path: 'pages/askDoctor/askDoctor', title: '', ownHeader: true, sample: '?group_id=3', window: { softinputMode: 'adjustResize', softinputNavBar: 'none' } },
  { path: 'pages/onlineConsult/doctorVisit/doctorVisit', ownHeader: true, sample: '?type=1&name=呼吸内科', window: { softinputMode: 'adjustResize', softinputNavBar: 'none' } },
  { path: 'pages/onlineConsult/onlineConsult', ownHeader: true, window: { scrollIndicator: 'none', refreshSupport: false } },
  { path: 'pages/onlineConsult/record/record', title: '咨询记录' },
  { path: 'pages/onlineConsult/chatRecord/chatRecord', title: '咨询记录', sample: '?inquiry_id=1' },
]
