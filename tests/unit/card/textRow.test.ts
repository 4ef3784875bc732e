/*
 * Types into mounted fields and checks what they keep. Each case goes through one helper, which
 * plays the parent: it holds the model, feeds updates back in and reports the field and the model
 * together, so that a text cleaned in only one of them fails.
 */
import { createApp, h, nextTick, ref, type Component } from 'vue'
import { expect, test } from 'vitest'
import TextRow from '@/components/card/TextRow.vue'
import FormField from '@/components/session/FormField.vue'

function show(props: object, start = '', row: Component = TextRow) {
  const text = ref(start)
  const host = document.createElement('div')
  const take = (typed: string) => (text.value = typed)
  createApp(() => h(row, { label: '资料', ...props, modelValue: text.value, 'onUpdate:modelValue': take })).mount(host)
  const field = host.querySelector('input')!
  // The value is set before the event, as a browser does it, and the tick lets the parent's render
  // reach the field again.
  const type = async (typed: string, event: Event = new InputEvent('input')) => {
    field.value = typed
    field.dispatchEvent(event)
    await nextTick()
    return [field.value, text.value]
  }
  return { type }
}

// Lengths count UTF-16 units, so '养生🌿' is 4 and loses the whole sign, not half of it. What was
// there before wins over what is inserted: '秋冬养生' has room for one new sign and becomes '秋养生'. A
// text replaced altogether is cut at its end.
test.each([
  [{ kind: 'mobile' }, '', '+86 138 0000 1001', '13800001001'],
  [{ kind: 'mobile' }, '13800001001', '138900001001', '13800001001'],
  [{ kind: 'parcel' }, '', 'ＹＬ 10203040', 'YL10203040'],
  [{ kind: 'decimal' }, '', '19.5.2kg', '19.5'],
  [{ kind: 'decimal' }, '', '３６．５', '36.5'],
  [{ kind: 'decimal' }, '', '36，5', '36.5'],
  [{ maxlength: 3, clean: (text: string) => text.replace(/ /g, '') }, '', '1 2 3 4', '123'],
  [{ kind: 'identity' }, '330199199205210429', '3301979199205210429', '330199199205210429'],
  [{ maxlength: 3 }, '养生', '养生🌿', '养生'],
  [{ maxlength: 3 }, '从前更长', '很从前更长', '从前更长'],
  [{ maxlength: 3 }, '养生', '🌿养生', '养生'],
  [{ maxlength: 3 }, '养生', '秋冬养生', '秋养生'],
  [{ maxlength: 3 }, '养生茶', '暖胃护肝', '暖胃护'],
  [{ maxlength: 3 }, '茶🔔', '茶🤔🤔', '茶🤔'],
])('a field %o with "%s" takes "%s" as "%s"', async (props, before, typed, kept) => {
  expect(await show(props, before).type(typed)).toEqual([kept, kept])
})

test.each([
  ['a line', TextRow, 'text'],
  ['an account', FormField, 'account'],
  ['a password', FormField, 'password'],
])('signs of %s are left alone while they are put together', async (_, row, kind) => {
  const { type } = show({ maxlength: 2, kind }, '', row)
  // While composing, the field may exceed its maxlength of 2 and the model stays empty;
  // compositionend then cuts both.
  expect(await type('lin', new InputEvent('input', { isComposing: true }))).toEqual(['lin', ''])
  expect(await type('林小满', new CompositionEvent('compositionend'))).toEqual(['林小', '林小'])
})
