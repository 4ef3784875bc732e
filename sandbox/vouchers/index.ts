import { VoucherState, type Voucher } from '../../contract/records/voucher'
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { pageOf } from '../paging'
import { qrCode } from '../pictures/qrCode'
import { guarded, refuse } from '../serve'
import { users } from '../users/user'
import { userSlice, type World } from '../world'
import { sampleVouchers } from './data'

const DAY = 86_400_000
const PAGE = 10

interface OwnVoucher extends Voucher {
  until: number
  isUsed?: boolean
}

const vouchers = userSlice((world, userId) =>
  (sampleVouchers[userId] ?? []).map(({ days, ...voucher }): OwnVoucher => ({ ...voucher, until: world.begun + days * DAY })),
)

const isOpen = (world: World, { until, isUsed }: OwnVoucher) => !isUsed && until > world.now()

const record = ({ id, card_pic_url, card_name, card_content }: OwnVoucher): Voucher => ({
  id,
  card_pic_url,
  card_name,
  card_content,
})

function openVoucher(world: World, userId: number, id: number) {
  const voucher = vouchers(world, userId).find((one) => one.id === id) ?? refuse('卡券不存在')
  return isOpen(world, voucher) ? voucher : refuse('卡券已失效')
}

const scan = act('scan-voucher', '扫码核销', (world, { user_id, card_id }) => {
  openVoucher(world, Number(user_id), Number(card_id)).isUsed = true
})

/** For what the shop's stores do once for whoever shows his code. */
export const storeVouchers: Domain = {
  routes: [
    guarded(api.user.card, ({ world, user, query }) => {
      const wantsOpen = query.number('status') === VoucherState.Open
      const wanted = vouchers(world, user.id).filter((voucher) => isOpen(world, voucher) === wantsOpen)
      const { list, page_count } = pageOf(wanted, query, PAGE)
      return { list: list.map(record), page_count }
    }),
    guarded(api.user.card_qrcode, ({ world, user, query }) => {
      const { id } = openVoucher(world, user.id, query.number('id'))
      return { url: qrCode(`jihe:card:${user.id}-${id}`) }
    }),
  ],
  acts: [scan],
  desk(app, world) {
    app.get('/vouchers', (c) =>
      c.json(
        [...users(world).values()].flatMap(({ id: user_id, nickname }) =>
          vouchers(world, user_id)
            .filter((voucher) => isOpen(world, voucher))
            .map(({ id, card_name }) => ({
              fields: { user_id: String(user_id), card_id: String(id) },
              subject: card_name,
              detail: nickname,
              acts: [{ name: scan.name, title: scan.title }],
            })),
        ),
      ),
    )
  },
}
