import { getStorage, setStorage } from '@/platform/storage'

/** An entry of the storage that holds a value for each key, such as a user's id. */
export function createOwnEntry<Value>(name: string) {
  const read = () => getStorage<Partial<Record<string, Value>>>(name) || {}
  return {
    of: (key: number | string) => read()[key],
    keep: (key: number | string, value: Value) => setStorage(name, { ...read(), [key]: value }),
    drop(key: number | string) {
      const { [key]: _dropped, ...others } = read()
      setStorage(name, others)
    },
  }
}
