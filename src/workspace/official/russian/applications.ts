// What employees ask of the head of their organisation.
import { body, gap, numbered, plain, title } from '../kit/blocks'
import { paper } from '../kit/paper'
import type { Papers } from '../records'
import { fromEmployee, fullName, signed, toDirector, writtenBy } from './frames'

/**
 * Builds the applications an employee hands to the head of the organisation, each as a record
 * under its id. The helper sets the frame: addressee block, gap, heading, the given blocks in
 * their order, gap, then the row for date and signature. The blocks are strings made by the kit
 * and by the shared frames while the module loads, so a change of wording in the frames reaches
 * the papers here too. The request for a transfer calls `paper` itself, because its approval lines
 * must follow the writer's signature, which the helper puts last.
 */
const application = (name: string, from: string, ...text: string[]) =>
  paper(name, [from, gap, title('ЗАЯВЛЕНИЕ'), ...text, gap, writtenBy])

/**
 * Handed to `fromEmployee` as an extra place, it lands between the writer's position and name. The
 * leave application passes none, so there the name follows the position directly.
 */
const department = '{18} [[отдел]]'

/**
 * `russianPapers` spreads this object among others, so an id used twice would silently keep the
 * later record. Notes in double brackets are counted by the measures test: the dismissal has four,
 * for position, department, name and signature.
 */
export const applications: Papers = {
  'ru-zayavlenie-o-prieme-na-rabotu': application(
    'Заявление о приёме на работу',
    toDirector('{18}', 'от {34}', fullName, 'проживающего(-ей) по адресу:', '{34}', 'Тел.: {tel}'),
    body('Прошу принять меня на работу на должность {18} в {18} [[отдел, подразделение]] с {sana} г.'),
    body('Готов(а) ознакомиться с условиями труда, режимом рабочего времени и порядком оплаты труда.'),
    plain('Приложения:'),
    numbered(
      'копия паспорта (ID-карты);',
      'копия диплома;',
      'объективка;',
      'сведения о прежней трудовой деятельности.',
    ),
  ),

  'ru-zayavlenie-na-uvolnenie': application(
    'Заявление на увольнение',
    fromEmployee(department),
    body('Прошу уволить меня с занимаемой должности {18} по собственному желанию с {sana} г.'),
    body('Обязуюсь в установленном порядке передать вверенные мне документы и материальные ценности.'),
  ),

  'ru-zayavlenie-na-otpusk': application(
    'Заявление на отпуск',
    fromEmployee(),
    body(
      'Прошу предоставить мне ежегодный основной трудовой отпуск за период работы с {sana} г. по {sana} г. продолжительностью {4} календарных дней с {sana} г.',
    ),
    body('Отпускные прошу выплатить до начала отпуска.'),
  ),

  'ru-zayavlenie-na-materialnuyu-pomoshch': application(
    'Заявление на материальную помощь',
    fromEmployee(department),
    body(
      'Прошу оказать мне материальную помощь в связи с {34} [[вступлением в брак, рождением ребёнка, лечением, смертью близкого родственника и т. п.]].',
    ),
    body('Обстоятельства:\n{66}\n[[краткое описание ситуации]]'),
    plain('Приложение:'),
    numbered('копия {18} на {3} л.;', '{18} на {3} л.'),
  ),

  'ru-zayavlenie-o-perevode': paper('Заявление о переводе на другую работу', [
    fromEmployee(department),
    gap,
    title('ЗАЯВЛЕНИЕ'),
    body(
      'Прошу перевести меня с должности {22} [[должность, отдел]] на должность {18} в {18} [[отдел]] с {sana} г. постоянно / временно до {sana} г.',
    ),
    body('Причина перевода: {34}.'),
    gap,
    writtenBy,
    gap,
    plain('Согласовано:'),
    signed('Руководитель нынешнего подразделения', '{18}', '{14}'),
    signed('Руководитель нового подразделения', '{18}', '{14}'),
  ]),
}
