/*
 * Makes a tall poster with a picture on top, the title and a description below it, and a QR code
 * beside an invitation at the foot. The whole poster object is handed to `hang` along with the
 * callback that draws it. Optional fields fall back to defaults while drawing.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { lines } from './goodsPoster'
import { drawQrCode } from './qrCode'
import { drawSubject, landscape, type Subject } from './scenes'
import { at, rect, Sketch, words } from './sketch'

interface Poster {
  title: string
  desc: string
  /** What its code says. */
  link: string
  invitation?: string
  from?: string
  /** Its data, in place of a drawing. */
  picture?: string
  /**
   * Counts only when there is no `picture`; if both are absent, the doctor is drawn.
   */
  subject?: Subject
  /**
   * Colours the background, the drawn scene and the invitation. Teal is used if it is absent.
   */
  tone?: Tone
}

/** An article or a work with a code that leads to it, to be saved and passed on. */
export const topicPoster = (poster: Poster) =>
  hang('topic-poster', poster, () => {
    const sketch = new Sketch()
    const { main } = tones[poster.tone ?? 'teal']
    // Lines of the title are 60 apart, at y = 610 and 670 for two of them. The description is
    // fixed at 740 whatever their number, so the layout has room for two.
    return sketch.finish(
      750,
      1100,
      rect(0, 0, 750, 1100, sketch.fade(lighter(main, 0.2), darker(main, 0.12))),
      rect(36, 36, 678, 1028, '#ffffff', { rx: 32 }),
      poster.picture
        ? `<image href="${poster.picture}" x="60" y="60" width="630" height="460" preserveAspectRatio="xMidYMid slice"/>`
        : at(60, 60, 1, landscape(sketch, 630, 460, main), at(315, 430, 1, drawSubject(sketch, poster.subject ?? 'doctor', main))),
      ...lines(poster.title, 42, 600).map((line, i) => words(70, 610 + i * 60, line, { size: 42, weight: 800, fill: '#1f2d36' })),
      words(70, 740, poster.desc, { size: 27, fill: '#7b8a94', within: 610 }),
      drawQrCode(poster.link, 484, 824, 196),
      words(70, 900, poster.invitation ?? '长按识别，阅读全文', { size: 32, weight: 700, fill: darker(main, 0.2) }),
      words(70, 950, poster.from ?? '霁禾健康 · 健康百科', { size: 26, fill: '#9aa7af' }),
    )
  })
