/*
 * Joins the routes of the health pages into a single list and hands it over with the editors' acts
 * as one domain.
 */
import type { Domain } from '../domain'
import { editors } from './editors'
import { feeds } from './feeds'
import { homes } from './homes'
import { publishing } from './publishing'
import { reading } from './reading'
import { sharing } from './sharing'
import { topicPages } from './topicPages'

export const health: Domain = {
  routes: [...feeds, ...reading, ...topicPages, ...publishing, ...homes, ...sharing],
  acts: editors,
}
