import type { Reply } from '@contract/api/endpoint'
import type { FarmTasks, SignState } from '@contract/records/farm'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'

/** The table of endpoints cannot tell that `type` decides what comes. */
export const askFarmTasks = <Type extends keyof FarmTasks>(plant_id: number, type: Type) =>
  getData_silent(apiTable.plant.plant_task, 'GET', { plant_id, type }) as Promise<Reply<FarmTasks[Type][], SignState>>

/** A list that is empty has come all the same. */
export const listed = <Row>({ data }: Reply<Row[]>) => (Array.isArray(data) ? { rows: data } : undefined)
