import { PhoneFailure } from '../failure'
import { phone } from '../simulator/phone'

const TIMEOUT = 60_000

interface HttpAnswer<Body> {
  status: number
  /** The server's time, where it tells. */
  date?: string
  data: Body
}

/** Sends and reads to the end. Every HTTP status is an answer; only a broken road is a failure. */
export async function exchange<Body>(
  url: string,
  init: RequestInit,
  read: (response: Response) => Promise<Body>,
  timeout = TIMEOUT,
): Promise<HttpAnswer<Body>> {
  if (!phone.online) throw new PhoneFailure('request:fail the network is off')
  try {
    const response = await fetch(url, { ...init, signal: AbortSignal.timeout(timeout) })
    return { status: response.status, date: response.headers.get('date') ?? undefined, data: await read(response) }
  } catch (error) {
    const reason = error instanceof Error ? error : new Error(String(error))
    throw new PhoneFailure(`request:fail ${reason.name === 'TimeoutError' ? 'timeout' : reason.message}`)
  }
}
