/*
 * Joins the routes of the short videos into one domain, which has no acts.
 */
import type { Domain } from '../domain'
import { feed } from './feed'
import { liveTab } from './liveTab'
import { listedVideos } from './listedVideos'
import { passingOn } from './passingOn'

export const shortVideo: Domain = {
  routes: [...feed, ...liveTab, ...passingOn, ...listedVideos],
}
