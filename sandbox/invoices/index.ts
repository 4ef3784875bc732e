/*
 * Keeps each user's invoice titles and serves listing, reading and saving them. Saving first reads
 * and checks the request, then overwrites a matching entry or puts a new one in front. Entries are
 * changed in place, which is why each list starts as a deep copy of the samples.
 */
import { TitleType, type SavedTitle } from '../../contract/records/invoice'
import { isTaxpayerNumber } from '../../contract/wire/taxpayerNumber'
import { api } from '../api'
import type { Domain } from '../domain'
import type { Fields } from '../fields'
import { guarded, refuse } from '../serve'
import { userSlice } from '../world'
import { sampleTitles } from './data'

/** The newest first. */
const titles = userSlice((_world, userId): SavedTitle[] => structuredClone(sampleTitles[userId] ?? []))

function readTitle(body: Fields) {
  const isEnterprise = body.number('type') === TitleType.Enterprise
  const header = body.text('header') || refuse('请填写发票抬头')
  // A number sent along with a personal title is dropped.
  const taxpayer = isEnterprise ? body.text('taxpayer') : ''
  if (isEnterprise && !isTaxpayerNumber(taxpayer)) refuse('请填写正确的纳税人识别号')
  // Whatever is not an enterprise is stored as a person, also an unknown type.
  const type = isEnterprise ? TitleType.Enterprise : TitleType.Person
  return { type, header, taxpayer, is_default: body.number('is_default') === 1 ? 1 : 0 }
}

export const invoices: Domain = {
  routes: [
    guarded(api.user.get_invoice_list, ({ world, user }) => ({ list: titles(world, user.id) })),
    guarded(
      api.user.get_invoice,
      ({ world, user, query }) =>
        titles(world, user.id).find(({ id }) => id === query.number('id')) ?? refuse('发票抬头不存在'),
    ),
    guarded(api.user.push_invoice, ({ world, user, body }) => {
      const title = readTitle(body)
      const known = titles(world, user.id)
      // A given id alone decides. Without one, an entry of the same type and header is updated, so
      // saving it twice leaves no duplicate.
      const same = ({ id, type, header }: SavedTitle) =>
        body.text('id') ? id === body.number('id') : type === title.type && header === title.header
      const old = known.find(same)
      if (body.text('id') && !old) refuse('发票抬头不存在')
      // Runs before the title is stored, so the one saved now ends up as the only default.
      if (title.is_default) for (const other of known) other.is_default = 0
      // The new values carry no id, so the entry keeps its own, and its place in the list.
      if (old) return Object.assign(old, title)
      const saved = { id: world.nextId(), ...title }
      known.unshift(saved)
      return saved
    }),
  ],
}
