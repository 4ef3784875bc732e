import type { HealthTopic } from '../../contract/records/search'
import { slice } from '../world'
import { topicSamples } from './data/topics'

export const topics = slice(() => new Map(topicSamples.map((topic): [number, HealthTopic] => [topic.id, { ...topic }])))
