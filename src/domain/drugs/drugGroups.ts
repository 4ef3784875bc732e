/** What a search for medicines finds, and how the lists that hold all of it are named in links. */
export const drugGroups = {
  about_drug: { suffix: '-相关药品', more: '查看更多相关药品' },
  science_article: { suffix: '-专家科普', more: '查看更多相关科普文章', works: 'article' },
  topic_article: { suffix: '-相关话题', more: '查看更多相关话题', works: 'works' },
} as const

export type DrugGroup = keyof typeof drugGroups

export const isDrugGroup = (type: string): type is DrugGroup => Object.hasOwn(drugGroups, type)
