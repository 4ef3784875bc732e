import type { Bases } from '../endpoint'

export const packet = ({ api }: Bases) => ({
  mypacket: api('unpack/user/my-envelope'),
  myteam: api('unpack/user/my-team'),
  participate: api('unpack/unpack-packet/add-team'),
  packettheme: api('unpack/unpack-packet/get-activity'),
  luckdetail: api('luckred/home/detail'),
  underlying: api<{ custom_img: { pop_img: string } }>('luckred/home/base'),
  remind: api('luckred/home/is-tip'),
  createactive: api<{ lp_id: number; lpl_id: number }>('luckred/home/create'),
  shareactive: api<{ title: string; share_img: string; lp_id: number; lpl_id: number }>('luckred/home/share'),
  packetshow: api('luckred/home/is-show'),
  popularity: api('luckred/home/list'),
  topcomment: api('unpack/unpack-packet/get-comment'),
  teamlist: api('unpack/unpack-packet/get-team-list'),
  neckpacket: api('unpack/unpack-packet/open-packet'),
  sharechai: api('unpack/unpack-packet/share'),
})
