export interface ColorScheme {
  /** The accent colour. */
  frontColor: string
  headerImg: string
  /** One colour; with `headerColorType` 2 two colours joined by a comma. */
  headerColor: string
  headerColorType: number | string
  searchColor: string
  /** Colour of the place line on the home tab; white without one. */
  frontLocationColor?: string
  /** One colour, or two joined by a comma. */
  backgroundColor: string
  is_open: number | string
  /** "2" for black text in the system bars of the tab, anything else for white. */
  frontIndexColorType: number | string
  frontHealthColorType: number | string
  frontVideoColorType: number | string
}
