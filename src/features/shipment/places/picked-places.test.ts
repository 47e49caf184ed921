/*
 * Checks which shipment fields a picked line or a single address fills, in the professional and in
 * the simple form.
 */
import { expect, test } from 'vitest'
import { addressOf } from '@/features/places/book/entries'
import { fieldsOfAddress, fieldsOfLine } from './picked-places'

/**
 * It has no short name for the loading end, so the line's own name must stand in there.
 */
const line = {
  lineId: '7',
  lineShortName: '太仓至杭州',
  lineMileage: 12_345,
  sendAddrId: '8',
  startSendLinker: '周立群',
  bizStartTime: '07:30',
  receiveAddrId: '9',
  receiveShortName: '崇贤港',
  receiveBizStartTime: '07:00',
  recvLocInstName: '杭州崇岳钢铁',
}

test('a line fills both sides; the quick form takes neither contacts nor hours nor units', () => {
  // 12_345 metres read '12.345'. The unloading hour is empty in both forms, although the line has
  // 07:00.
  const both = {
    lineId: '7',
    lineMileage: '12.345',
    sendAddrId: '8',
    receiveAddrId: '9',
    sendAddrShortName: '太仓至杭州',
    unloadStartTime: '',
  }
  expect(fieldsOfLine(line)).toMatchObject({
    ...both,
    sendLinker: '周立群',
    loadStartTime: '07:30',
    recvLocInstName: '杭州崇岳钢铁',
  })
  expect(fieldsOfLine(line, 'simple')).toMatchObject({
    ...both,
    sendLinker: '',
    loadStartTime: '',
    recvLocInstName: '',
  })
})

test.each([
  ['professional', '宁波甬潮能源'],
  ['professional', ''],
  ['simple', ''],
] as const)(
  'in the %s form one address ends the line, and brings its unit "%s"; the other side stays',
  (scene, recvLocInstName) => {
    const address = addressOf({ lineId: '3', lineShortName: '北仑堆场', sendLocInstName: recvLocInstName })
    // The address is spread last, so its empty line fields win, and an empty unit must overwrite
    // the one the line brought.
    expect({ ...fieldsOfLine(line), ...fieldsOfAddress(address, 'unload', scene) }).toMatchObject({
      lineId: '',
      lineShortName: '',
      lineMileage: '',
      sendAddrId: '8',
      receiveAddrId: '3',
      receiveAddrShortName: '北仑堆场',
      recvLocInstName,
    })
  },
)
