/*
 * Sends one HTTP request through `exchange` and hands back status, date and data. The method
 * decides where the data travels: in the query for GET and HEAD, in the body for the rest, encoded
 * by content type.
 */
import { exchange } from './exchange'
import { encodeFields, withQuery } from './fields'

interface HttpRequest {
  url: string
  method?: string
  data?: object | string
  header?: Record<string, string>
  /** In ms. */
  timeout?: number
}

const FORM = 'application/x-www-form-urlencoded'
const JSON_TYPE = 'application/json'

/** A JSON reply arrives parsed, any other as its text. */
export function request<Data = unknown>({ url, method = 'GET', data = {}, header, timeout }: HttpRequest) {
  const verb = method.toUpperCase()
  const headers = new Headers(header)
  if (verb === 'GET' || verb === 'HEAD') {
    const address = typeof data === 'string' ? url : withQuery(url, data)
    return exchange(address, { method: verb, headers }, readReply<Data>, timeout)
  }
  // A caller's own content type wins, and it also picks the encoding below. Without one, POST goes
  // out as a form and PUT or DELETE as JSON.
  if (!headers.has('content-type')) headers.set('content-type', verb === 'POST' ? FORM : JSON_TYPE)
  const body = typeof data === 'string' ? data : encodeBody(data, headers.get('content-type') ?? '')
  return exchange(url, { method: verb, headers, body }, readReply<Data>, timeout)
}

/**
 * Compares the beginning only, so a type followed by `; charset=utf-8` still counts as a form.
 */
const encodeBody = (data: object, type: string) => (type.startsWith(FORM) ? encodeFields(data) : JSON.stringify(data))

/**
 * The content type of the reply plays no part: a body of `12` arrives as the number 12, an empty
 * one as an empty string.
 */
async function readReply<Data>(response: Response): Promise<Data> {
  const text = await response.text()
  try {
    return JSON.parse(text)
  } catch {
    return text as Data
  }
}
