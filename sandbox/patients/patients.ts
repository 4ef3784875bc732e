/*
 * Keeps each user's patients in a list that starts from the samples, and finds, saves and removes
 * them there. What is read or saved goes out through asSent, which adds the details derived from
 * the card number and the allergy ids. Lookups by id go through stored, which refuses an id that
 * is not in the user's own list.
 */
import type { Patient } from '../../contract/records/patient'
import { checkIDCard, readIDCard } from '../../contract/wire/idCard'
import { makeDefault } from '../defaultRecord'
import type { Fields } from '../fields'
import { isPerson } from '../realName/register'
import { refuse } from '../serve'
import { userSlice, type World } from '../world'
import { allergies, healthy, samplePatients, type StoredPatient } from './data'

/**
 * Each record is copied because saving writes into it; otherwise an edit would change the sample
 * constant itself.
 */
const patients = userSlice((_world, userId) => (samplePatients[userId] ?? []).map((patient) => ({ ...patient })))

function asSent(world: World, patient: StoredPatient): Patient {
  // The assertion holds because savePatient refuses a card number that fails checkIDCard. Passing
  // the world's time makes the age follow that clock.
  const holder = readIDCard(patient.card_no, new Date(world.now()))!
  // For '1,3,0' the names are 青霉素类 and 磺胺类. An empty allergy_id splits into one empty string,
  // which matches no id, so the description is empty.
  const ids = patient.allergy_id.split(',')
  return {
    ...patient,
    sex: holder.sex === 'female' ? 1 : 0,
    age: holder.age,
    birth: holder.birthday,
    taozi_allergy_desc: allergies
      .filter(({ id }) => id !== '0' && ids.includes(String(id)))
      .map(({ name }) => name)
      .join(','),
  }
}

/** The default one first. */
export const patientsOf = (world: World, userId: number) =>
  patients(world, userId)
    .toSorted((one, other) => Number(other.is_default) - Number(one.is_default))
    .map((patient) => asSent(world, patient))

export function findPatient(world: World, userId: number, id: number): Patient {
  return asSent(world, stored(world, userId, id))
}

const stored = (world: World, userId: number, id: number) =>
  patients(world, userId).find((patient) => patient.id === id) ?? refuse('用药人信息不存在')

/**
 * These three lists are the only fields taken from a form, so is_default and is_certification
 * cannot be set through it.
 */
const told = ['name', 'card_no', 'phone', 'weight', 'guardian_name', 'guardian_card_no', 'symptom'] as const
const chosen = ['is_liver', 'is_kidney', 'is_medical_history', 'is_allergy', 'is_fetation'] as const
const described = ['medical_history_desc', 'history_desc', 'allergy_id', 'allergy_desc'] as const

/** Fields that the form leaves out stay as they are. */
export function savePatient(world: World, userId: number, form: Fields): Patient {
  const id = form.number('id')
  const old = id ? stored(world, userId, id) : { ...healthy, id: 0, name: '', card_no: '', phone: '', symptom: '' }
  const sent = [...told, ...chosen, ...described].filter((name) => form.has(name))
  // A new object is built, so a refusal below leaves the stored record untouched.
  const patient: StoredPatient = { ...old, ...Object.fromEntries(sent.map((name) => [name, form.text(name)])) }
  if (!patient.name) refuse('请填写患者姓名')
  if (!checkIDCard(patient.card_no)) refuse('请填写正确的身份证号码')
  // Worked out anew on each save, as the name or number may have changed. A mismatch is recorded,
  // not refused.
  patient.is_certification = isPerson(patient.name, patient.card_no) ? '1' : '0'

  const list = patients(world, userId)
  if (id) Object.assign(old, patient)
  else {
    patient.id = world.nextId()
    list.push(patient)
    // A user's first patient becomes the default without asking.
    if (list.length === 1) makeDefault(list, patient.id)
  }
  return asSent(world, patient)
}

export function makeDefaultPatient(world: World, userId: number, id: number) {
  makeDefault(patients(world, userId), stored(world, userId, id).id)
}

export function removePatient(world: World, userId: number, id: number) {
  const list = patients(world, userId)
  // stored refuses an unknown id before splice runs; an index of -1 would remove the last patient
  // instead.
  const [removed] = list.splice(list.indexOf(stored(world, userId, id)), 1)
  // When the default patient goes, the first one left takes over, if there is one.
  if (removed?.is_default && list[0]) makeDefault(list, list[0].id)
}
