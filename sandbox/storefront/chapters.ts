import type { NameBarSettings } from '../../contract/records/decoratedBlocks'
import { block, type Draft } from './blocks'

/** Colours of the bars that lead through a page. */
export const barLook = (selected_style: number, paper: string, main: string, text = '#5b6a63'): NameBarSettings => ({
  selected_style,
  background_default_color: paper,
  background_selected_color: main,
  text_default_color: text,
  text_selected_color: selected_style === 1 ? main : '#ffffff',
})

export interface Chapter {
  name: string
  drafts: Draft[]
}

/** A page whose bar leads to the beginning of each chapter. */
export function withLift(intro: Draft[], chapters: Chapter[], look: NameBarSettings): Draft[] {
  let next = intro.length + 2
  const list = chapters.map(({ name, drafts }) => {
    const position_type_id = next
    next += drafts.length
    return { name, position_type_id }
  })
  return [...intro, block('lift', { ...look, list }), ...chapters.flatMap(({ drafts }) => drafts)]
}
