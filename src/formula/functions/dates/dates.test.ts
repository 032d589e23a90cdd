/*
 * Runs date formulas as text through `calc` and compares what comes back with known results. The
 * table pins single cases: carried months, bad text, leap days and the codes for week types. The
 * last test instead checks WORKDAY against a plain walk over the days, so that its leaps over
 * weeks and holidays can't drift from the simple rule.
 */
import { expect, test } from 'vitest'
import { calc } from '../../testing'

// Each row is a formula and its result. Errors are expected as their text, and an array as a list
// of rows: `{1,2,21}` gives one row of three.
test.each([
  ['DATE(2024,2,29)', 45351],
  ['DATE(2024,14,1)', 45689],
  ['DATE(2024,1,0)', 45291],
  ['DATE(99,1,1)', 36161],
  ['DATE(-1,1,1)', '#NUM!'],
  ['DATE(10000,1,1)', '#NUM!'],
  ['DAY(60)&MONTH(61)', '283'],
  ['YEAR(-1)', '#NUM!'],
  ['YEAR(B9)&MONTH(B9)&DAY(0.5)', '190010'],
  ['DATE(YEAR(B9),MONTH(B9),DAY(B9))', 0],
  ['YEAR("31.12.2024")', 2024],
  ['TIME(25,0,0)*24', 1],
  ['TIME(0,-1,0)', '#NUM!'],
  ['HOUR(0.999999)&SECOND(0.999999)', '00'],
  ['MINUTE("13:45")', 45],
  ['DATEVALUE("31.12.2024")', 45657],
  ['DATEVALUE("31.02.2026")', '#VALUE!'],
  ['DATEVALUE("12:30")', '#VALUE!'],
  ['TIMEVALUE("2024-01-01 13:45")=TIME(13,45,0)', true],
  ['WEEKDAY("2024-01-01")', 2],
  ['WEEKDAY("2024-01-01",{2,3,11,17})', [[1, 0, 1, 2]]],
  ['WEEKDAY("2024-01-01",4)', '#NUM!'],
  // Hours that add up to midnight
  ['WEEKDAY(46086.99999999999)', 6],
  ['WORKDAY(46000,0.29*100)', 46041],
  ['WEEKNUM("2024-01-07",{1,2,21})', [[2, 1, 1]]],
  ['ISOWEEKNUM("2021-01-03")', 53],
  ['ISOWEEKNUM("2024-12-30")', 1],
  ['EDATE("2024-01-31",{1,-1})-"2024-01-31"', [[29, -31]]],
  ['EDATE("2024-01-31",-24000)', '#NUM!'],
  ['EOMONTH("2024-01-15",1)-"2024-02-29"', 0],
  ['DAYS("2024-03-01 18:00","2024-02-28")', 2],
  ['DATEDIF("2020-02-29","2021-02-28",{"Y","M","YM","YD","d"})', [[0, 11, 11, 365, 365]]],
  ['DATEDIF("2024-01-31","2024-03-01","MD")', -1],
  ['DATEDIF(2,1,"D")', '#NUM!'],
  ['DATEDIF(1,2,"W")', '#NUM!'],
  ['DAYS360("2024-01-31","2024-03-31")', 60],
  ['DAYS360("2024-02-29","2024-03-31",{0,1})', [[30, 31]]],
  ['YEARFRAC("2024-07-01","2024-01-01",1)', 182 / 366],
  ['YEARFRAC("2023-12-31","2024-02-29",{0,4})*360', [[59, 59]]],
  ['YEARFRAC("2020-01-01","2023-01-01",1)', 1096 / 365.25],
  ['YEARFRAC(1,2,5)', '#NUM!'],
  ['NETWORKDAYS("2024-01-01","2024-01-07")', 5],
  ['NETWORKDAYS("2024-01-07","2024-01-01")', -5],
  ['NETWORKDAYS("2024-01-01","2024-01-12",{45292;45292.5;45297})', 9],
  ['NETWORKDAYS(0,1E+15)', 714285714285715],
  ['NETWORKDAYS(0,1E+300)', '#NUM!'],
  ['NETWORKDAYS.INTL("2024-01-01","2024-01-07",11)', 6],
  ['NETWORKDAYS.INTL("2024-01-01","2024-01-07","0000011")', 5],
  ['NETWORKDAYS.INTL(1,2,"000001")', '#VALUE!'],
  ['NETWORKDAYS.INTL(1,2,8)', '#NUM!'],
  ['WORKDAY("2024-01-05",1)-"2024-01-08"', 0],
  ['WORKDAY("2024-01-06",0)-"2024-01-06"', 0],
  ['WORKDAY("2024-01-05",2,{45299;45300})-"2024-01-11"', 0],
  ['WORKDAY("2024-01-08",-1,{45296})-"2024-01-04"', 0],
  ['WORKDAY.INTL(1,1,"1111111")', '#VALUE!'],
  ['AND(TODAY()=INT(NOW()),YEAR(TODAY())>2023)', true],
])('%s gives %j', (formula, value) => {
  // Numbers are compared without tolerance, so a row like 182 / 366 demands the very same double.
  expect(calc(formula)).toEqual(value)
})

test('stepping over weeks and holidays agrees with walking day by day', () => {
  // Here 0 is Sunday and 6 Saturday. 45300 and 45301 are neighbours in midweek, 45310 is a Friday
  // that touches a weekend.
  const free = (day: number) => [0, 6].includes((day + 6) % 7) || [45300, 45301, 45310].includes(day)
  for (let days = -15; days <= 15; days++) {
    // A Sunday, so the walk starts on a free day.
    let day = 45305
    // The day moves before it is tested, so the start never counts: one day ahead is 45306, one
    // back is Friday 45303.
    for (let left = Math.abs(days); left > 0; ) if (!free((day += Math.sign(days)))) left--
    // The holidays are given in descending order on purpose of the comparison: order must not
    // matter. `days` stands on both sides to show in a failure which count broke.
    expect([days, calc(`WORKDAY(45305,${days},{45310;45301;45300})`)]).toEqual([days, day])
  }
})
