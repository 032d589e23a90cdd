// What one person signs: a power of attorney and a receipt.
import { body, centred, gap, numbered, plain, row, title } from '../kit/blocks'
import { paper } from '../kit/paper'
import type { Papers } from '../records'
import { identity, placeAndDate, signed } from './frames'

/**
 * Composes a power of attorney and a receipt around the sentence by which `identity` tells two
 * people apart, with the words before the address bent to the case each sentence needs. This
 * constant ends in a comma and a space because `identity` sets it directly before the passport.
 */
const BORN = '«{3}» {10} {4} г. рождения, '

/**
 * `undefined` keeps the default name with its note, while '{14}' replaces the default signature
 * and so drops the second note.
 */
const signedByHand = (who: string) => signed(who, undefined, '{14}')
const witness = (number: number) => row(`${number}. {18} [[Ф.И.О., паспорт]]`, '', '{14}')

/**
 * In the receipt the empty third argument leaves out the personal number of the one who pays;
 * leaving the argument off would bring the default back.
 */
export const powersAndReceipts: Papers = {
  'ru-doverennost': paper('Доверенность', [
    title('ДОВЕРЕННОСТЬ'),
    placeAndDate,
    body(`Я, ${identity('проживающий(-ая) по адресу:', BORN)},`),
    centred('**настоящей доверенностью уполномочиваю**'),
    body(`${identity('проживающего(-ую) по адресу:', BORN)},`),
    body(
      'представлять мои интересы в {18} [[наименование организации]] по вопросу {18}, для чего предоставляю право:',
    ),
    numbered('получать {18};', 'подавать и подписывать от моего имени заявления, {18};', '{18}.'),
    body('Доверенность выдана на срок до {sana} г. без права передоверия.'),
    gap,
    signedByHand('Подпись доверителя'),
    signedByHand('Образец подписи представителя'),
  ]),

  'ru-raspiska': paper('Расписка в получении денег', [
    title('РАСПИСКА'),
    title('в получении денег'),
    placeAndDate,
    body(`Я, ${identity()},`),
    body(`получил(а) от ${identity('проживающего(-ей) по адресу:', '', '')},`),
    body('деньги в сумме {10} ({32}) сум в качестве {18} [[займа, оплаты, задатка]].'),
    body(
      'Обязуюсь вернуть эту сумму до {sana} г. наличными / переводом на карту № {16} [[если деньги взяты взаймы]].',
    ),
    body('Деньги пересчитаны и получены полностью, претензий не имею.'),
    gap,
    signedByHand('Получатель'),
    plain('Свидетели:'),
    witness(1),
    witness(2),
  ]),
}
