/*
 * Explains the medicines recommended last, reading them from the notes: how to take them on a
 * picture card, what to mind as text. Neither changes the notes.
 */
import { drugs } from '../../drugGuide/drugs'
import { noteCard } from '../../pictures/noteCard'
import { reminder } from '../../remedies/asking'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { say, showPictures } from '../speaking'
import { DOCTOR } from './advise'

export function explainUse(world: World, talk: Conversation) {
  // Goods without drug data give no line, so the card lists medicines alone.
  const lines = talk.notes.recommended.flatMap(({ family }) => (family.drug ? [`${family.name}：${family.drug.use.join('，')}`] : []))
  say(world, talk, `用法用量写在这张卡上，可以保存下来。${reminder(DOCTOR)}`)
  showPictures(world, talk, [noteCard('用法用量', lines, 'teal')])
}

/** What to mind while one takes what was recommended. */
export function explainCare(world: World, talk: Conversation) {
  const lines = talk.notes.recommended.flatMap(({ family }) => {
    const drug = drugs().find((one) => one.family === family)
    // The family's own effects go before those of its kind. The replacement leaves one 。 at the
    // end, whether or not the text brought its own.
    return drug ? [`${drug.name}：${drug.kind.care}可能的不良反应：${family.drug?.effects ?? drug.kind.effects}`.replace(/。?$/, '。')] : []
  })
  say(world, talk, [...lines, reminder(DOCTOR)].join('\n'))
}
