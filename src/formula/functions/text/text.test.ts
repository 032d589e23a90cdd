/*
 * Checks the text functions by calculating whole formulas and comparing the results, where an
 * array is a list of rows and an error is its code. The first table reads a few shared cells,
 * while the conversions between numbers and texts and the regular expressions run without any.
 */
import { expect, test } from 'vitest'
import { calc, type Plain } from '../../testing'

/**
 * B1 and C2 are left out on purpose of the cases that need blanks: TEXTJOIN skips or keeps B1, and
 * C2 has length 0. The sign in C1 is one character but two code units, so LEN gives 2 while
 * UNICODE reads it whole.
 */
const cells = { A1: 'a', A2: 'b', A3: 'c', B2: 1.5, C1: '🙂' }

// Several cases come in pairs that differ in one point. CONCATENATE takes only the first cell of a
// range while CONCAT takes each one; SUBSTITUTE replaces "aa" in "aaa" from the left, but its
// second occurrence overlaps the first.
test.each<[string, Plain]>([
  ['CONCATENATE(A1:A3,"x")', 'ax'],
  ['CONCAT(A1:A3,"x",B2,TRUE)', 'abcx1,5TRUE'],
  ['CONCAT(A1,1/0)', '#DIV/0!'],
  ['TEXTJOIN({"-","+"},TRUE,"a",B1,"b","c")', 'a-b+c'],
  ['TEXTJOIN({"-","+"},FALSE,"a",B1,"b","c")', 'a-+b-c'],
  ['LEN(C1:C2)', [[2], [0]]],
  ['LEFT("abc",2.9)&RIGHT("abc",0)&RIGHT("abc",9)', 'ababc'],
  ['LEFT("abc",-1)', '#VALUE!'],
  ['LEFT("abc",-0.5)', '#VALUE!'],
  ['MID("abcdef",3,2)', 'cd'],
  ['MID("abc",0,1)', '#VALUE!'],
  ['FIND("b","abcb",3)', 4],
  ['FIND("B","abc")', '#VALUE!'],
  ['FIND("","abc")', 1],
  ['FIND("a","abc",5)', '#VALUE!'],
  ['SEARCH("B?d","abcd")', 2],
  ['SEARCH("~*","a*b")', 2],
  ['SEARCH("c*a","abcabca",2)', 3],
  ['SUBSTITUTE("aaa","aa","x")', 'xa'],
  ['SUBSTITUTE("aaa","aa","x",2)', 'ax'],
  ['SUBSTITUTE("abc","z","y",1)', 'abc'],
  ['LET(x,REPT("x",9999),SUBSTITUTE(x,"x",x))', '#VALUE!'],
  ['REPLACE("abcdef",2,3,"X")', 'aXef'],
  ['LEN(REPT("ab",16383))', 32766],
  ['REPT("ab",16384)', '#VALUE!'],
  ['PROPER("oʻZBEK tili, maʼno 2x-y")', 'Oʻzbek Tili, Maʼno 2X-Y'],
  ['PROPER("gʻani, o‘g`il")', 'Gʻani, O‘g`il'],
  ['TRIM("  a   b  ")', 'a b'],
  ['CLEAN("a"&CHAR(10)&"b")', 'ab'],
  ['CHAR({65,128,0})', [['A', '€', '#VALUE!']]],
  ['CODE("€")&UNICODE(C1)', '8364128578'],
  ['CODE("")', '#VALUE!'],
  ['UNICHAR(699)', 'ʻ'],
  ['EXACT("a","A")', false],
  ['TEXTBEFORE("a-b-c","-",{1,-1})', [['a', 'a-b']]],
  ['TEXTAFTER("a-b-c","-",{2,3})', [['c', '#N/A']]],
  ['TEXTAFTER("a-b-c","-",3,,,"none")', 'none'],
  ['TEXTBEFORE("a-b","-",0)', '#VALUE!'],
  // The end of the text may count as a delimiter.
  ['TEXTBEFORE("a-b","-",2,,1)&TEXTAFTER("a-b","-",-2,,1)', 'a-ba-b'],
  ['TEXTBEFORE("a-b","-",3,,1)', '#N/A'],
  ['TEXTAFTER("İaXb","x",1,1)', 'b'],
  [
    'TEXTSPLIT("a,b;c",",",";")',
    [
      ['a', 'b'],
      ['c', '#N/A'],
    ],
  ],
  ['TEXTSPLIT("a,,b",",",,TRUE)', [['a', 'b']]],
  ['TEXTSPLIT("a.b+c",{".","+"})', [['a', 'b', 'c']]],
  ['TEXTSPLIT("abc","")', [['a', 'b', 'c']]],
  ['ARRAYTOTEXT({1,"a";TRUE,""})', '1, a, TRUE, '],
  ['ARRAYTOTEXT({1.5,"a";#N/A,2},1)', '{1,5,"a";#N/A,2}'],
  ['VALUETOTEXT("a",1)', '"a"'],
  ['HYPERLINK("https://kun.uz","Kun")&HYPERLINK("x")', 'Kunx'],
])('%s gives %j', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})

// The sum with VALUE is 1.5 plus 45657, the day number of 31.12.2024. Z9 is blank, which means 0
// places, unlike an omitted argument, which means 2.
test.each<[string, Plain]>([
  ['TEXT(1234.5,"#,##0.00")', '1 234,50'],
  ['TEXT("2026-01-01","dd.mm.yyyy")', '01.01.2026'],
  ['TEXT("abc","""<""@"">""")', '<abc>'],
  ['VALUE("1,5")+VALUE("31.12.2024")', 45658.5],
  ['VALUE(TRUE)', '#VALUE!'],
  ['NUMBERVALUE("1 234,5")', 1234.5],
  ['NUMBERVALUE("1.234,5",",",".")', 1234.5],
  ['NUMBERVALUE("50%%")+NUMBERVALUE("")', 0.005],
  ['NUMBERVALUE("abc")', '#VALUE!'],
  ['FIXED(1234.567)', '1 234,57'],
  ['FIXED(1234.567,Z9)', '1 235'],
  ['FIXED(1234.567,-2)', '1 200'],
  ['FIXED(-0.004,2)', '0,00'],
  ['FIXED(-1234.5,1,TRUE)', '-1234,5'],
  ['FIXED(1,101)', '#VALUE!'],
  ['DOLLAR(1234.5)', '1 234,50 soʻm'],
])('%s turns between numbers and texts into %j', (formula, value) => {
  expect(calc(formula)).toEqual(value)
})

// Backslashes are doubled for JavaScript, so the formula gets single ones. The sixty letters
// before "b" tell two ways apart: "(a+)+$" ends because failed choices are remembered, while the
// repeated group in "(a|a)*\1$" rules that out and the step limit gives #NUM!. The 9999 letters
// each become "bb", hence 19998.
test.each<[string, Plain]>([
  ['REGEXEXTRACT("a1b22","[0-9]+")', '1'],
  ['REGEXEXTRACT("a1b22","[0-9]+",1)', [['1'], ['22']]],
  ['REGEXEXTRACT("ab","(a)(x)?",2)', [['a', '']]],
  ['REGEXEXTRACT("ab","[")', '#VALUE!'],
  ['REGEXEXTRACT("ab","z")', '#N/A'],
  ['REGEXREPLACE("a1b2c3","[0-9]","#")', 'a#b#c#'],
  ['REGEXREPLACE("a1b2c3","[0-9]","#",2)', 'a1b#c3'],
  ['REGEXREPLACE("a1b2c3","[0-9]","#",-1)', 'a1b2c#'],
  ['REGEXREPLACE("a1b2c3","[0-9]","#",4)', 'a1b2c3'],
  ['REGEXREPLACE("a1b2c3","[0-9]","#",-4)', 'a1b2c3'],
  ['REGEXREPLACE("Ali Valiyev","(\\w+) (?<fam>\\w+)","$<fam>, $1")', 'Valiyev, Ali'],
  ['REGEXTEST("ABC","b")', false],
  ['REGEXTEST("ABC","b",1)', true],
  ['REGEXREPLACE("5, 7","(?<=, )\\d","#",1)', '5, #'],
  ['REGEXTEST(REPT("a",60)&"b","(a+)+$")', false],
  ['LEN(REGEXREPLACE(REPT("a",9999),"a.*x|a","bb"))', 19998],
  ['REGEXTEST(REPT("a",60)&"b","(a|a)*\\1$")', '#NUM!'],
  ['REGEXTEST("a-b","a\\-b")', true],
])('%s gives %j', (formula, value) => {
  expect(calc(formula)).toEqual(value)
})
