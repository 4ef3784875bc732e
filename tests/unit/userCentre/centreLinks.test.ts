/*
 * Tests the small functions behind the links and labels of the user's tab. distributionLink reads
 * the stored user and SHARE_INDEX, so its rows write the storage first, and the others depend on
 * their arguments alone.
 */
import type { MenuEntry } from '@contract/records/userCentre'
import { expect, test } from 'vitest'
import { distributionLink, shownEntries } from '@/domain/userCentre/menuEntries'
import { promoterLink } from '@/domain/userCentre/useCentreLinks'
import { fromLastLine } from '@/domain/userCentre/usePharmacistPrompt'
import { setStorage } from '@/platform/storage'

// A distributor goes to the index at once. Anybody else gets there only with a share_condition of
// 2, and applies otherwise, also when nothing is stored.
test.each([
  [{ is_distributor: 1 }, undefined, '/pages/share/index'],
  [{ is_distributor: 0 }, { share_condition: 2 }, '/pages/share/index'],
  [{ is_distributor: 0 }, { share_condition: 1 }, '/pages/share/apply/apply'],
  [{ is_distributor: 0 }, undefined, '/pages/share/apply/apply'],
])('%o with %o distributes at %s', (user, shared, link) => {
  setStorage('USER_INFO', user)
  setStorage('SHARE_INDEX', shared ?? '')
  expect(distributionLink()).toBe(link)
})

// Only 'fenxiao' changes its label, to name_1 for those who are no distributors. 'quickorder' is
// left out for both, so three entries give two labels.
test('the distribution entry speaks to promoters and others in their own words', () => {
  const entry = (id: string): MenuEntry => ({ id, name: '分销中心', name_1: '申请分销', icon: '' })
  const labels = (isDistributor: boolean) =>
    shownEntries([entry('fenxiao'), entry('quickorder'), entry('gift')], isDistributor).map(({ label }) => label)
  expect(labels(true)).toEqual(['分销中心', '分销中心'])
  expect(labels(false)).toEqual(['申请分销', '分销中心'])
})

// The invitation opens directly. Other pages open inside myPromotion, which gets the type and the
// page with its title.
test.each([
  ['/pages/myPromotion/nationalPromotion/invite', '/pages/myPromotion/nationalPromotion/invite'],
  ['/pages/myPromotion/order', '/pages/myPromotion/myPromotion?type=2&page=/pages/myPromotion/order?headTitle=订单'],
])('the promoter page %s opens by %s', (url, link) => {
  expect(promoterLink({ url, name: '订单' }, 2)).toBe(link)
})

// Lines are cut from the end, so a short rest comes first: seven characters by three give 1, 3 and
// 3. An empty text gives no line at all.
test.each([
  ['', []],
  ['一二三', ['一二三']],
  ['一二三四五六七', ['一', '二三四', '五六七']],
])('"%s" fills its last lines', (text, lines) => {
  expect(fromLastLine(text, 3)).toEqual(lines)
})
