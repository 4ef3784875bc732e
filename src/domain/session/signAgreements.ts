/*
 * Loads the full text of each agreement, opens a modal with them and keeps signing disabled during
 * a countdown. The promise from sign stays open while the modal is shown; agreeSign and closeModal
 * settle it through answer, with true or false.
 */
import type { ArticleEntry } from '@contract/records/article'
import { onScopeDispose, reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'

interface AgreementText extends ArticleEntry {
  /** HTML */
  content: string
}

const READING_TIME = 5

/** Shows agreements in full and lets the user sign them after a while. */
export function useAgreementSigning() {
  const signing = reactive({
    signModal: false,
    signContent: [] as AgreementText[],
    /** While the user has not had the time to read. */
    signDisable: true,
    signTime: 0,
    sign,
    agreeSign: () => answer(true),
    closeModal: () => answer(false),
  })
  let timer: ReturnType<typeof setInterval> | undefined
  // Does nothing until sign puts the resolver of its promise here, so answer can be called before
  // that.
  let finish: (signed: boolean) => void = () => {}
  onScopeDispose(() => clearInterval(timer))

  /** Answers whether the user has signed them all. */
  async function sign(agreements: ArticleEntry[]): Promise<boolean> {
    // With nothing to sign the caller may go on at once, without a modal.
    if (!agreements.length) return true
    const texts = await Promise.all(agreements.map(loadText))
    // One missing text is enough to refuse: nobody is asked to sign what he cannot read.
    if (!texts.every((text) => text !== undefined)) {
      void showToast({ title: '协议没有加载出来，请稍后再试' })
      return false
    }
    Object.assign(signing, { signModal: true, signContent: texts, signDisable: true, signTime: READING_TIME })
    timer = setInterval(() => {
      // From 5 the ticks leave 4, 3, 2, 1 and 0; the fifth, after about five seconds, stops the
      // timer and enables signing.
      if (--signing.signTime > 0) return
      clearInterval(timer)
      signing.signDisable = false
    }, 1000)
    return new Promise((resolve) => (finish = resolve))
  }

  function answer(signed: boolean) {
    // The modal may be closed before the countdown ends, which would otherwise run on.
    clearInterval(timer)
    signing.signModal = false
    finish(signed)
  }

  return signing
}

export type AgreementSigning = ReturnType<typeof useAgreementSigning>

async function loadText({ id, title }: ArticleEntry): Promise<AgreementText | undefined> {
  // A failed request becomes undefined instead of a rejection, so Promise.all in sign still gets a
  // result for each agreement.
  const reply = await unlessLost(getData(apiTable.default.article_detail, 'GET', { id }))
  return reply?.code === 0 ? { id, title, content: reply.data.content } : undefined
}
