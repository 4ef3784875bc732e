/*
 * Builds the banner slides of the health pages, with title and subtitle drawn into the picture
 * itself. A slide leads either to a page by url_link or to a mini program by appId and path; the
 * other fields stay empty.
 */
import type { HealthBanner } from '../../../contract/records/work'
import { banner } from '../../pictures/scenes'

const slide = (url_title: string, subtitle: string, look: Pick<Parameters<typeof banner>[0], 'tone' | 'subject'>, url_link: string): HealthBanner => ({
  image: banner({ title: url_title, subtitle, ...look }, 702, 240),
  url_title,
  url_link,
  appId: '',
  path: '',
})

/**
 * The last slide is written out because slide() leaves appId and path empty.
 */
export const banners: HealthBanner[] = [
  slide('健康自测', '两分钟了解身体的小信号', { tone: 'teal', subject: 'doctor' }, '/pages/healthSelfTest/healthSelfTest'),
  slide('爸妈健康月', '把健康管家带回家', { tone: 'amber', subject: 'elders' }, '/pages/specialTopic/specialTopic?page_id=4'),
  {
    image: banner({ title: '附近门店', subtitle: '小程序下单 附近可自提', tone: 'leaf', subject: 'parcel' }, 702, 240),
    url_title: '小程序',
    url_link: '',
    appId: 'gh_jihe_store',
    path: 'pages/index/index',
  },
]
