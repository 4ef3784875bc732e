import { api } from '../api'
import type { Domain } from '../domains'
import { refuse, serve } from '../serve'
import { samplePharmacists } from './data'

export const pharmacists: Domain = {
  routes: [
    serve(api.pharmacist.get_list, ({ query }) => {
      const wanted = query.text('ids').split(',').map(Number)
      const data = samplePharmacists.filter(({ id }) => wanted.includes(id))
      return data.length ? { data } : refuse('暂无可咨询的药师')
    }),
  ],
}
