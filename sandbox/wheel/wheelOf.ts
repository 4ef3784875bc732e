import { refuse } from '../serve'
import { wheels } from './data'

export const wheelOf = (id: number) => wheels.find((wheel) => wheel.id === id) ?? refuse('活动不存在')
