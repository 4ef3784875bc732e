/*
 * Holds titles and pictures for shared pages, keyed by the same numbers that the pages are
 * decorated with: 2, 3 and 4 for the topics, 5 for the showcase. Loading the module also hangs the
 * default picture in the gallery.
 */
import type { ShareInfo } from '../../contract/records/shareInfo'
import { tones, type Tone } from '../pictures/colours'
import { hang } from '../pictures/gallery'
import { drawSubject, illustration, landscape, type Subject } from '../pictures/scenes'
import { at, Sketch } from '../pictures/sketch'

const SIZE = 400

const share = (title: string, sub_title: string, subject: Subject, tone: Tone): ShareInfo => ({
  title,
  sub_title,
  pic_url: illustration(subject, tone, { width: SIZE, height: SIZE }),
})

/** What the topics say of themselves in a chat. */
export const shareInfo: Record<number, ShareInfo> = {
  2: share('换季护理节', '全场常备药限时换季价，家里的药箱该添新了', 'family', 'leaf'),
  3: share('营养补给站', '自营满199减50', 'tea', 'amber'),
  5: share('霁禾逛不停', '好物、内容、门店，一次看完', 'parcel', 'leaf'),
  4: share('爸妈健康月', '把健康管家带回家', 'elders', 'teal'),
}

/** For everything else. The app knows this address from its settings. */
hang('share', 'default', () => {
  // Both drawing calls get this one sketch and, being arguments, run before `finish` does. The
  // parcel stands at 200 across and 372 down.
  const sketch = new Sketch()
  const { main } = tones.leaf
  return sketch.finish(
    SIZE,
    SIZE,
    landscape(sketch, SIZE, SIZE, main),
    at(SIZE / 2, SIZE * 0.93, 0.75, drawSubject(sketch, 'parcel', main)),
  )
})
