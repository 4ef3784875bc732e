/*
 * Names the system/consult-config address under client/, which answers with a ConsultConfig.
 */
import type { ConsultConfig } from '../../records/inquiry'
import type { Bases } from '../endpoint'

export const doctor_visit = ({ client }: Bases) => ({
  config: client<ConsultConfig>('system/consult-config'),
})
