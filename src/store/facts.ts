import { shallowReactive, watch } from 'vue'
import { isFresh } from '@/utils/isFresh'
import { loginStore } from './login'

type Id = number | string

let moments = 0
/** Where the app stands. Taken before a request leaves, it says what its reply cannot know yet. */
export const thisMoment = () => ++moments

interface Known<Fact> {
  fact: Fact
  since: number
  /** When the server told what, unless the app has had reason to doubt it since. */
  toldAt: Map<string, number>
}

/** What the app knows of many things of one kind, as they are to the present user. */
export function createFacts<Fact extends object>() {
  const all = shallowReactive(new Map<string, Known<Fact>>())
  let userSince = 0
  watch(
    () => loginStore.userId,
    () => {
      all.clear()
      userSince = thisMoment()
    },
    { flush: 'sync' },
  )

  function keep(id: Id, fact: Partial<Fact>, since: number) {
    const told = Object.fromEntries(Object.entries(fact).filter(([, value]) => value !== undefined))
    const known = all.get(String(id))
    const toldAt = new Map([...(known?.toldAt ?? []), ...Object.keys(told).map((field) => [field, Date.now()] as const)])
    all.set(String(id), { fact: { ...known?.fact, ...told } as Fact, since, toldAt })
  }

  return {
    of: (id: Id) => all.get(String(id))?.fact,
    /** Takes what a reply tells, unless something newer is known. */
    learn(id: Id, fact: Partial<Fact>, asked: number) {
      if (asked > userSince && asked > (all.get(String(id))?.since ?? 0)) keep(id, fact, asked)
    },
    /** Whatever is still on its way cannot undo this. */
    change: (id: Id, fact: Partial<Fact>) => keep(id, fact, thisMoment()),
    /** A change may or may not have reached the server. */
    doubt: (id: Id, field: keyof Fact & string) => void all.get(String(id))?.toldAt.delete(field),
    isSure: (id: Id, field: keyof Fact & string) => isFresh(all.get(String(id))?.toldAt.get(field) ?? 0),
  }
}
