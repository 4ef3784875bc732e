import type { JumpLink } from '@contract/records/jumpLink'
import { inject, provide, type InjectionKey } from 'vue'
import { checkStartTime } from '@/domain/links/dispatcher'
import { openMiniProgram } from '@/domain/links/jumpPage'
import { publicPage } from '@/domain/tracking/statistics'
import type { TrackingEvent } from '@/domain/tracking/trackingEvent'
import type { PageHost } from './pageHost'
import type { PlacedBlock } from './receivedPage'

/** Whatever in a block leads somewhere. */
export interface BlockLink extends JumpLink {
  face_id?: number
}

/** What the statistics call a tap. */
type TapReport = Pick<TrackingEvent, 'click_name' | 'goods_id'> & { title: string }

interface BlockContext {
  readonly block: PlacedBlock
  readonly host: PageHost
}

const TAP = 4
const CONTEXT: InjectionKey<BlockContext> = Symbol('block')

export const provideBlock = (context: BlockContext) => provide(CONTEXT, context)

export const isMiniProgram = ({ page_name }: JumpLink) => page_name === '小程序'

/** For the view of a block: where it stands, and the one way from a block to elsewhere. */
export function useBlock() {
  const context = inject(CONTEXT)
  if (!context) throw new Error('Only the blocks of a decorated page stand in one')
  const { host } = context

  const reportTap = (report: TrackingEvent) => publicPage({ template_type: context.block.type, ...report, type: TAP })

  /** Opens what a tapped record leads to. Reported first, since the tap belongs to the page that it was made on. */
  function followLink(record: BlockLink, link: string, report: TapReport, open: () => unknown = () => checkStartTime(link, record)) {
    if (record.open_type === 'doctor_modal') return void (host.hasPharmacists && host.pharmacists.setDoctorList(link))
    reportTap({ ...report, jump_url: link, face_id: record.face_id })
    if (isMiniProgram(record)) void openMiniProgram(record)
    else void open()
  }

  return { context, host, reportTap, followLink }
}
