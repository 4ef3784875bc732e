import type { Bases } from '../endpoint'

export const doctor_visit = ({ client }: Bases) => ({
  config: client('system/consult-config'),
})
