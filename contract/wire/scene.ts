/**
 * The text inside a mini-program code, such as `id:5,uid:1001`.
 * Those codes hold 32 plain characters, and links carry them as they are.
 */
export interface Scene {
  /** The goods to show. */
  id: string
  /** Who shared them. */
  uid?: string
}

export function sceneEncode({ id, uid }: { id: number | string; uid?: number | string }) {
  return uid ? `id:${id},uid:${uid}` : `id:${id}`
}

export function sceneDecode(scene: string): Scene {
  const { id = '', uid } = Object.fromEntries(scene.split(',').map((part) => part.split(':')))
  return { id, uid }
}
