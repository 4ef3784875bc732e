/*
 * Hangs the consultation pictures in the gallery under fixed names and lists the departments with
 * their icons. The `hang` calls run when the module is loaded, so importing `departments` is
 * enough to have them done.
 */
import { drawingAt, hang } from '../pictures/gallery'
import { tileIcon } from '../pictures/icons'
import { banner, type Offer } from '../pictures/scenes'

/** The app knows these addresses from its settings. */
const entry = (name: string, offer: Offer) => hang('consultation', name, () => drawingAt(banner(offer, 690, 220))!)

entry('text', { title: '图文问诊', subtitle: '写下症状 医生3分钟内回复', action: '去咨询', tone: 'leaf', subject: 'doctor' })
entry('video', { title: '视频问诊', subtitle: '和医生面对面 说得更清楚', action: '去咨询', tone: 'sea', subject: 'doctor' })

entry('welcome', { title: '医生马上就来', subtitle: '先说说情况 看病更快一步', tone: 'leaf', subject: 'doctor' })
// An icon instead of a banner, so it does not go through `entry`.
hang('consultation', 'patient', () => drawingAt(tileIcon('heart', 'leaf'))!)

/**
 * The order matters: `doctorOf` uses the place to pick the doctor's name and face, and the first
 * department stands in for an unknown one. Add a new one at the end, together with a name in
 * data.ts; a thirteenth without a name would give "undefined医生".
 */
export const departments = [
  { department_name: '呼吸内科', department_img: tileIcon('lungs', 'sea') },
  { department_name: '消化内科', department_img: tileIcon('stomach', 'amber') },
  { department_name: '心血管内科', department_img: tileIcon('heart', 'coral') },
  { department_name: '内分泌科', department_img: tileIcon('drop', 'indigo') },
  { department_name: '皮肤科', department_img: tileIcon('sun', 'rose') },
  { department_name: '儿科', department_img: tileIcon('baby', 'leaf') },
  { department_name: '妇科', department_img: tileIcon('flower', 'rose') },
  { department_name: '骨科', department_img: tileIcon('bone', 'slate') },
  { department_name: '眼科', department_img: tileIcon('eye', 'sea') },
  { department_name: '口腔科', department_img: tileIcon('tooth', 'teal') },
  { department_name: '中医科', department_img: tileIcon('leaf', 'leaf') },
  { department_name: '睡眠门诊', department_img: tileIcon('moon', 'indigo') },
]
