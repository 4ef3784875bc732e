import type { BlockSettings, BlockType } from '@contract/records/decoratedBlocks'
import { defineAsyncComponent, type Component } from 'vue'
import BannerBlock from './blocks/BannerBlock.vue'
import LineBlock from './blocks/LineBlock.vue'
import NavBlock from './blocks/NavBlock.vue'
import SearchBlock from './blocks/SearchBlock.vue'

type ViewOf<Settings> = Component & (new (...props: never[]) => { $props: { param: Settings } })

/** What draws a block of each type, from its `param`. */
export type BlockViews = { [Type in BlockType]?: ViewOf<BlockSettings[Type]> }

/** Those usual on the first screen come with the page's own code. */
const views: BlockViews = {
  search: SearchBlock,
  banner: BannerBlock,
  line: LineBlock,
  nav: NavBlock,
}

/** Finds all others, whose list would be a good part of what the first tab waits for. */
const FurtherBlock = defineAsyncComponent(() => import('./FurtherBlock.vue'))

export const viewOf = (type: string): Component => views[type as BlockType] ?? FurtherBlock
