/*
 * Names the calls for putting questions to a doctor, under `chunyu/`, plus a patient list.
 */
import type { DoctorQuestion, ListedQuestion } from '../../records/doctorQuestion'
import type { AllergyEntry } from '../../records/patient'
import type { Bases } from '../endpoint'

/**
 * `quesdetail` and `cydetail` share one path and type, so a change to either belongs in both.
 * `founder` returns the `problem_id` of a new question.
 */
export const spring = ({ api }: Bases) => ({
  special: api<{ list: AllergyEntry[] }>('patient/special/list'),
  account: api<null>('chunyu/user/syn-login'),
  issue: api<ListedQuestion[]>('chunyu/problem/list'),
  founder: api<{ problem_id: number }>('chunyu/problem/create-problem'),
  delectwt: api<null>('chunyu/problem/delete'),
  quesdetail: api<DoctorQuestion>('chunyu/problem/detail'),
  inquiry: api<null>('chunyu/problem/create-content'),
  cydetail: api<DoctorQuestion>('chunyu/problem/detail'),
})
