/*
 * Answers requests for one article by its id, for the titles under a category, and for the list of
 * rules. An unknown category gives an empty list.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { refuse, serve } from '../serve'
import { listedArticles, ruleList, sampleArticles } from './data'

export const articles: Domain = {
  routes: [
    serve(api.default.article_detail, ({ query }) => {
      // Ids are numbers or keys, so both sides are compared as text: `'301'` finds 301.
      const article = sampleArticles.find(({ id }) => String(id) === query.text('id'))
      if (!article) refuse('文章不存在或已下线')
      const { title, content } = article
      return { title, content }
    }),
    serve(api.national_distribution.article_list, ({ query }) => ({
      list: (listedArticles[query.number('cat_id')] ?? []).map(({ id, title }) => ({ id, title })),
    })),
    serve(api.default.relevant_rules_list, () => ruleList),
  ],
}
