import type { Reply } from '@contract/api/endpoint'

/** PHP servers write a missing record in many ways. */
export const isNothing = (found: unknown): found is undefined | null | '' =>
  found === undefined || found === null || found === '' || isEmptyList(found)
const isEmptyList = (found: unknown) => Array.isArray(found) && !found.length

/** The record that a reply brings; undefined for one that is lost, refused or holds none. */
export const foundIn = <Data>(reply: Pick<Reply<Data>, 'code' | 'data'> | undefined) =>
  reply?.code === 0 && !isNothing(reply.data) ? reply.data : undefined
