import type { InvitePrize } from '@contract/records/invitation'
import { shallowReactive } from 'vue'

export type WxShareMode = 'shareToWeiXin' | 'shareToFriendsCircle'

/** What lies above the activity. */
export const createWindows = () =>
  shallowReactive({
    rulesModal: false,
    /** A gift is being opened, and nothing can be tapped. */
    luckyDrawShow: false,
    prizeShow: false,
    prizeSource: undefined as InvitePrize | InvitePrize[] | undefined,
    /** The prizes that show are the last of this round. */
    isParticipation: false,
    unclaimed: false,
    againShow: false,
    /** The share that goes on in the next round. */
    wxShareMode: 'shareToWeiXin' as WxShareMode,
    oldUserShow: false,
    wondermentShow: false,
    /** A new user's gift, still wrapped. */
    invitationParams: undefined as InvitePrize | undefined,
  })

export type Windows = ReturnType<typeof createWindows>
