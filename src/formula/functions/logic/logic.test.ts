import { expect, test } from 'vitest'
import { calc } from '../../testing'

const cells = { A1: 1, A2: 2, A3: 3, B1: 'TRUE', B2: 'x', C1: '=1/0' }

test.each([
  ['IF(1>0)', true],
  ['IF(1<0,5,)', 0],
  ['IF(1>0,,5)', 0],
  ['IF("abc",1,2)', '#VALUE!'],
  ['IF("YOLG\'ON",1,2)', 2],
  ['IF(A1:A3>1,"x","y")', [['y'], ['x'], ['x']]],
  ['IF({1,"a"},1/0,2)', [['#DIV/0!', '#VALUE!']]],
  ['IFERROR(1/0)', 0],
  ['IFERROR({1,#N/A},"-")', [[1, '-']]],
  ['IFNA(1/0,0)', '#DIV/0!'],
  ['IFNA(#N/A,0)', 0],
  ['SUM(IF(INDEX(A1:A3,1)=1,A1:A2,A1:A3))+SUM(CHOOSE(OFFSET(A1,1,0),0,A1:A2,A1:A3))', 6],
  ['IFERROR(INDIRECT("A2"),A1:A3)', 2],
  ['IFS(FALSE,1)', '#N/A'],
  ['IFS(1,"a",1/0,"b")', 'a'],
  ['SWITCH("b","A",1,"B",2)', 2],
  ['SWITCH(1,"1","text",9)', 9],
  ['SWITCH(3,1,"a")', '#N/A'],
  ['CHOOSE(2.9,"a","b","c")', 'b'],
  ['CHOOSE(4,"a","b","c")', '#VALUE!'],
  ['CHOOSE({2,1,7},"a","b")', [['b', 'a', '#VALUE!']]],
  ['LET(x,2,y,x*3,x+y)', 8],
  ['LET(x,1,x,x+1,LET(y,x,y*10)+x)', 22],
  ['LET(r,A1:A3,SUM(r)+ROWS(r))', 9],
  ['LET(A1,1,2)', '#VALUE!'],
  ['LET(x,1,y,2)', '#VALUE!'],
  ['AND(TRUE,"abc")', true],
  ['AND("abc")', '#VALUE!'],
  ['AND(B1)', '#VALUE!'],
  ['AND("TRUE",A1:A3)', true],
  ['AND(FALSE,1/0)', '#DIV/0!'],
  ['OR(A9,0)', false],
  ['XOR(TRUE,TRUE,TRUE)', true],
  ['NOT(A9)', true],
  ['ISOMITTED(,)', true],
  ['ISOMITTED(A9)', false],
])('%s gives %j', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})

test('the branch not taken is never computed', () => {
  let read = 0
  const cell = () => ++read
  calc('IF(TRUE,1,A1)+IFERROR(2,A1)+CHOOSE(1,3,A1)+IFS(TRUE,4,A1,5)+SWITCH(1,1,6,A1,7)', {}, { cell })
  expect(read).toBe(0)
})
