/** Pixels in the window. */
export interface Box {
  left: number
  top: number
  width: number
  height: number
}

export type MaskPicture = 'mine' | 'device' | 'search'

/** A picture over the dimmed screen. Lengths are in rpx unless said otherwise. */
interface GuideMask {
  src: MaskPicture
  width?: number
  /** Height over width. */
  ratio?: number
  /** Centred across the window, this far above its safe bottom. */
  bottomRpx?: number
  /** Stands on the safe bottom, below its target. */
  bottomAnchor?: boolean
  bottomOffset?: number
  /** The part of the picture's height that lies on the target's middle. */
  anchorY?: number
  /** In px. */
  minLeft?: number
}

export interface GuideStep {
  title?: string
  desc?: string
  /** What the step points at. */
  target?: Box
  mask?: GuideMask
  tooltipAbove?: boolean
  tooltipBottomRpx?: number
  tooltipOffsetY?: number
  /** A line with a box to tick. */
  note?: string
  /** The button works once the note is ticked. */
  requireAgree?: boolean
  /** On the button, in place of the count. */
  confirmText?: string
  nextBottomRpx?: number
  /** The button only reports the step; the host moves the guide on. */
  holdNext?: boolean
}

interface GuideWindow {
  width: number
  height: number
  safeBottom: number
  toPx: (rpx: number) => number
}

const LEAST_GAP = 8

/** Undefined for a picture that points at something which nobody has found. */
export function maskRect({ mask, target }: GuideStep, { width, height, safeBottom, toPx }: GuideWindow): Box | undefined {
  if (!mask) return undefined
  const { ratio = 526 / 324, bottomOffset = 20, anchorY = 0.637, minLeft = -Infinity } = mask
  const wide = toPx(mask.width ?? 140)
  const high = wide * ratio
  const bottom = height - safeBottom - high
  if (mask.bottomRpx !== undefined) {
    return { left: (width - wide) / 2, top: bottom - toPx(mask.bottomRpx), width: wide, height: high }
  }
  if (!target) return undefined
  const left = Math.max(minLeft, target.left + target.width / 2 - wide / 2)
  const top = mask.bottomAnchor
    ? bottom - toPx(bottomOffset)
    : Math.min(target.top + target.height / 2 - high * anchorY, bottom - toPx(LEAST_GAP))
  return { left, top, width: wide, height: high }
}

/** Where the words stand: above the window's bottom by so much, or centred on a line at this share of its height. */
export function tooltipPlace(
  step: GuideStep,
  mask: Box | undefined,
  { height, toPx }: GuideWindow,
): { bottom: number } | { centre: number } {
  if (step.note) return { centre: 0.5 }
  if (step.tooltipBottomRpx !== undefined) return { bottom: toPx(step.tooltipBottomRpx) }
  const isLow = mask && mask.top + mask.height / 2 > height / 2
  if (mask && (step.tooltipAbove || isLow)) return { bottom: height - mask.top + toPx(step.tooltipOffsetY ?? 0) }
  return { centre: step.tooltipAbove ? 0.25 : 0.45 }
}
