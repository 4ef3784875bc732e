import { lighter, tones } from '../pictures/colours'
import { drawingAt, hang } from '../pictures/gallery'
import { drawProduct } from '../pictures/goods'
import { banner } from '../pictures/scenes'
import { at, rect, Sketch } from '../pictures/sketch'
import { lookOf } from '../storefront/blocks'

/** The campaign's page knows these by their names. */
const goods = {
  ginseng: '红参礼盒',
  tea: '酸枣仁百合茶',
  monitor: '上臂式电子血压计',
  vitamin: '维生素C咀嚼片',
  oil: '深海鱼油软胶囊',
}

const head = banner({ title: '促销活动专题', subtitle: '买一件 送好礼', action: '马上抢', tone: 'coral', subject: 'family' }, 1500, 680)

export function hangCampaign() {
  hang('campaign', 'head', () => drawingAt(head)!)
  for (const [name, article] of Object.entries(goods)) {
    const look = lookOf(article)
    hang('campaign', name, () => {
      const sketch = new Sketch()
      return sketch.finish(600, 600, rect(0, 0, 600, 600, lighter(tones[look.tone].main, 0.86)), at(0, 0, 1, drawProduct(sketch, look)))
    })
  }
}
