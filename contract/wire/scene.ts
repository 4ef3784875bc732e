interface Scene {
  /** The goods to show. */
  id?: string
  /** Who shared them. */
  uid?: string
}

/** Mini-program codes hold 32 plain characters, and links carry them unescaped: `id:5,uid:1001`. */
export const sceneEncode = ({ id, uid }: { id: number | string; uid?: number | string }) =>
  uid ? `id:${id},uid:${uid}` : `id:${id}`

export const sceneDecode = (scene: string): Scene => ({ id: readId(scene, 'id'), uid: readId(scene, 'uid') })

const readId = (scene: string, name: string) => scene.match(`(?:^|,)${name}:(\\d+)(?:,|$)`)?.[1]
