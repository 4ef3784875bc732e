interface SearchBox {
  /** 0 = a row of hot words below the box */
  hotSearch: number | string
}

export const hasHotWords = ({ hotSearch }: SearchBox) => Number(hotSearch) === 0

/** In rpx. */
export const searchBoxHeight = (box: SearchBox) => (hasHotWords(box) ? 140 : 80)
