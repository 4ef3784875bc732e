import type { Domain } from '../domain'
import { quizzing } from './quiz'
import { shaking } from './shake'

/** Games on the companion site, which asks for the moves; chance and judgement stay here. */
export const games: Domain = {
  routes: [...shaking.routes, ...quizzing.routes],
  acts: shaking.acts,
  desk(app, world) {
    app.get('/shake', (c) =>
      c.json(
        shaking.prizes(world).map(({ id, name, isNext }) => ({
          fields: { prize_id: String(id) },
          subject: name,
          detail: '摇一摇',
          acts: [{ name: 'next-shake', title: '下次摇到', isChosen: isNext }],
        })),
      ),
    )
  },
}
