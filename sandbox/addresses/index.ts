/*
 * Connects the address calls of the API with the address book. Guarded routes pass on the id of
 * the calling user, so each call works on his own book, while taking a pasted text apart needs no
 * user.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { guarded, refuse, serve, whole } from '../serve'
import { addressDetail, addressesOf, makeDefaultAddress, removeAddress, saveAddress } from './addressBook'
import { readAddress } from './smartFill'

export const addresses: Domain = {
  routes: [
    guarded(api.user.address_list, ({ world, user }) => ({ list: addressesOf(world, user.id) })),
    guarded(api.user.address_detail, ({ world, user, query }) =>
      addressDetail(world, user.id, query.number('address_id')),
    ),
    guarded(api.user.address_save, ({ world, user, body }) => saveAddress(world, user.id, body)),
    guarded(api.user.address_delete, ({ world, user, query }) =>
      removeAddress(world, user.id, query.number('address_id')),
    ),
    guarded(api.user.address_set_default, ({ world, user, query }) =>
      makeDefaultAddress(world, user.id, query.number('address_id')),
    ),
    serve(api.user.auto_address, ({ body }) => {
      // Without a region there is no data, and the user is asked to add it instead of getting half
      // an address.
      const data = readAddress(body.text('rawString'))
      return data ? whole({ code: 0, msg: '识别成功', data }) : refuse('未识别到省市区，请补充后重试')
    }),
  ],
}
