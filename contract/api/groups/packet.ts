/*
 * Describes the calls for red packets opened in a team, under `unpack/`, and for the lucky packets
 * under `luckred/`, pairing each path with a reply type where one is given.
 */
import type {
  OpenedPacket,
  PacketTeam,
  PacketTheme,
  PacketWinner,
  TeamRecord,
  WonPacket,
} from '../../records/teamPacket'
import type { Bases } from '../endpoint'

/**
 * Shared by `mypacket` and `myteam`, so a field added here changes both reply types.
 */
interface Page<Row> {
  list: Row[]
  page_count: number
}

/**
 * `createactive` and `shareactive` both carry `lp_id` and `lpl_id`; as both are plain numbers, the
 * compiler cannot catch a swap. `neckpacket` is the call that opens a packet.
 */
export const packet = ({ api }: Bases) => ({
  mypacket: api<Page<WonPacket>>('unpack/user/my-envelope'),
  myteam: api<Page<TeamRecord>>('unpack/user/my-team'),
  participate: api<{ unpackPacketListId: number }>('unpack/unpack-packet/add-team'),
  packettheme: api<PacketTheme>('unpack/unpack-packet/get-activity'),
  luckdetail: api('luckred/home/detail'),
  underlying: api<{ custom_img: { pop_img: string } }>('luckred/home/base'),
  remind: api('luckred/home/is-tip'),
  createactive: api<{ lp_id: number; lpl_id: number }>('luckred/home/create'),
  shareactive: api<{ title: string; share_img: string; lp_id: number; lpl_id: number }>('luckred/home/share'),
  packetshow: api('luckred/home/is-show'),
  popularity: api('luckred/home/list'),
  topcomment: api<PacketWinner[]>('unpack/unpack-packet/get-comment'),
  teamlist: api<PacketTeam>('unpack/unpack-packet/get-team-list'),
  neckpacket: api<OpenedPacket>('unpack/unpack-packet/open-packet'),
  sharechai: api<{ share_img: string; title: string }>('unpack/unpack-packet/share'),
})
