import { onBeforeUnmount, onMounted, shallowRef } from 'vue'

export async function askSandbox<Reply>(path: string, body?: object): Promise<Reply> {
  const init = body && { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) }
  const reply = await fetch(`/sandbox/${path}`, init)
  if (!reply.ok) throw new Error(`${path}: ${reply.status}`)
  return reply.json()
}

const PAUSE = 2000

/** What the sandbox server holds at this path, kept up to date while the section is open. */
export function useSandboxList<Item>(path: string) {
  const list = shallowRef<Item[]>([])
  async function refresh() {
    if (!document.hidden) list.value = await askSandbox<Item[]>(path).catch(() => list.value)
  }
  const timer = setInterval(refresh, PAUSE)
  onMounted(refresh)
  onBeforeUnmount(() => clearInterval(timer))
  return list
}
