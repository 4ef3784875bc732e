/** Medicines that work alike, with what holds for all of them. */
export interface DrugClass {
  name: string
  /** What people feel or say who look for them. */
  words: string
  works: string
  effects: string
  taboo: string
  care: string
  /** What they do not go together with. */
  mixing: string
  /** For pregnant and nursing women, and for children. */
  mothers: string
  children: string
  /** Whoever misses one does as its leaflet says, since making up for it may harm. */
  strictTimes?: true
  /** Sold on prescription only. */
  rx?: true
  /**
   * A line for each: name | what it is for | how it is used.
   * Of medicines that the shop sells the name is enough: the rest stands on their goods.
   */
  drugs: string
}

export interface DrugAisle {
  name: string
  /** What it advertises: a page and its one parameter. */
  advert?: { title: string; subtitle: string; link: string; param?: [key: string, value: string] }
  classes: DrugClass[]
}
