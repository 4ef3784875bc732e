import { topPage } from '@/platform/pages'

/** Waits so many ms and tells whether the user is still on the page. */
export async function staysFor(time: number, page = topPage()) {
  await new Promise((resolve) => setTimeout(resolve, time))
  return topPage() === page
}
