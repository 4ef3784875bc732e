/*
 * Keeps one switch per world for the popup of the home page and yields its block while the switch
 * is on.
 */
import { act } from '../levers'
import { illustration } from '../pictures/scenes'
import { slice, type World } from '../world'
import { block, opens } from './blocks'

/** It would cover every start of the app, so it comes only when somebody puts it up. */
const popup = slice(() => ({ isUp: false }))

/**
 * Only the text 1 puts it up; whatever else arrives takes it down.
 */
export const switchHomePopup = act('home-popup', '首页弹窗', (world, { on }) => void (popup(world).isUp = on === '1'))

export const isPopupUp = (world: World) => popup(world).isUp

const picture = (title: string, subject: 'family' | 'elders', tone: 'leaf' | 'amber', topic: number, face_id: number) => ({
  ...opens(`/pages/specialTopic/specialTopic?page_id=${topic}`, title),
  pic_url: illustration(subject, tone, { width: 900, height: 1100, title }),
  face_id,
})

/**
 * Returns a list of one block or none, so that home can spread it in without a condition.
 */
export const homePopup = (world: World) =>
  isPopupUp(world)
    ? [
        block('modal', {
          status: '1',
          show: 0,
          list: [picture('换季护理节', 'family', 'leaf', 2, 81), picture('爸妈健康月', 'elders', 'amber', 4, 82)],
        }),
      ]
    : []
