import { ref, type Ref } from 'vue'
import { onPageScroll, usePage } from '@/platform/pages'

/** In ms. */
const SETTLING = 500

export enum ClassTab {
  Video,
  Comments,
}

/** The tabs of a talk's page follow its scrolling, and lead to its talk or to the comments. */
export function useClassTabs(title: Ref<HTMLElement | null>, goods: Ref<HTMLElement | null>, showsGoods: () => boolean) {
  const page = usePage()
  const current = ref(ClassTab.Video)
  let isHeld = false
  let timer: ReturnType<typeof setTimeout>

  const heightOf = (element: Ref<HTMLElement | null>) => element.value?.offsetHeight ?? 0
  const boundary = () => heightOf(title) + (showsGoods() ? heightOf(goods) : 0)

  async function choose(tab: ClassTab) {
    clearTimeout(timer)
    isHeld = true
    const target = tab === ClassTab.Video ? 0 : boundary() + (showsGoods() ? -4 : 2)
    await page.scrollTo(target, 0)
    current.value = tab
    timer = setTimeout(() => (isHeld = false), SETTLING)
  }

  onPageScroll((top) => {
    if (!isHeld) current.value = top >= boundary() ? ClassTab.Comments : ClassTab.Video
  })

  return { current, choose }
}
