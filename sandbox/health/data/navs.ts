/*
 * Lists the columns in the order in which they go out and names the ids that need special
 * treatment.
 */
import type { HealthNav } from '../../../contract/records/work'
import { tileIcon } from '../../pictures/icons'
import { nameLabel } from '../../pictures/labels'

/**
 * nav_icon is the address without its first sign; without an icon both fields are empty.
 */
const nav = (id: number, name: string, icon = ''): HealthNav => ({ id, name, nav_icon: icon.slice(1), nav_icon_url: icon })

const LATEST = 98
const FOLLOWED = 99
const SQUARE = 100

/** Holds every work. */
export const EVERYTHING = 1

/** Has a picture in place of a name. */
export const PICKED = 9
/**
 * Drawn into the label picture, and also the title given out when a column's name is empty.
 */
export const pickedTitle = '编辑精选'

export const navs = [
  nav(LATEST, '最新'),
  nav(FOLLOWED, '关注'),
  nav(SQUARE, '广场'),
  nav(EVERYTHING, '推荐'),
  nav(2, '用药'),
  nav(3, '慢病'),
  nav(4, '育儿', tileIcon('baby', 'rose')),
  nav(5, '饮食'),
  nav(6, '养生'),
  nav(7, '运动'),
  nav(8, '睡眠', tileIcon('moon', 'indigo')),
  nav(PICKED, '', nameLabel(pickedTitle, 'coral')),
]
