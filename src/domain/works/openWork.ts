/*
 * Builds the links to a work's page and to its author's page and opens them.
 */
import { buildLink, navigateTo } from '@/platform/pages'
import { isSet } from '@/utils/flags'

export interface OpenableWork {
  id: number | string
  have_video: number | string
}

/** Marks that the works of an author whom the platform runs take along from his home. */
interface RobotMarks {
  trb?: number | string
  trb_id?: number | string
}

/**
 * The robot marks are spread in after articleId, and the page that opens reads them from its
 * options.
 */
function workLink({ id, have_video }: OpenableWork, robot: RobotMarks = {}) {
  const page = isSet(have_video) ? 'healthVideo/healthVideo' : 'healthArticle/healthArticle'
  return buildLink(`/pages/healthScience/${page}`, { articleId: id, ...robot })
}

export const openWork = (work: OpenableWork, robot?: RobotMarks) => navigateTo(workLink(work, robot))

/**
 * Without a set flag the spread adds nothing, so trb is absent from the link rather than 0.
 */
export const openAuthor = (writingId: number | string, isRobot?: number | string) =>
  navigateTo(buildLink('/pages/writingCenter/writingCenter', { writingId, ...(isSet(isRobot) && { trb: 1 }) }))
