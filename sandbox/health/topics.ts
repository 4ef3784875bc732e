/*
 * Keeps the topics by id, beginning with copies of the samples, so that a changed topic leaves the
 * samples as they were.
 */
import type { HealthTopic } from '../../contract/records/search'
import { slice, type World } from '../world'
import { topicSamples } from './data/topics'

export const topics = slice(() => new Map(topicSamples.map((topic): [number, HealthTopic] => [topic.id, { ...topic }])))

/** Those that the editors call hot come first. */
export const hottestFirst = (world: World) => [...topics(world).values()].sort((one, other) => other.is_hot - one.is_hot)
