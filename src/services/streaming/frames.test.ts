import { strFromU8, strToU8, zlibSync } from 'fflate';
import { expect, test } from 'vitest';
import { FrameCutter, frameOf, inflate } from './frames';

function framesOf(...texts: string[]): Uint8Array {
  return Uint8Array.from(texts.flatMap((text) => [...(frameOf(text) ?? [])]));
}

const textsOf = (payloads: Uint8Array[]) => payloads.map((payload) => strFromU8(inflate(payload)));

test('a frame is 0x05, the payload length in five digits, and the text as one zlib stream', () => {
  const frame = frameOf('63=FT3|64=206|230=1|1=1$7=22|65=34') ?? new Uint8Array();
  expect(frame[0]).toBe(5);
  expect(strFromU8(frame.subarray(1, 6))).toBe(String(frame.length - 6).padStart(5, '0'));
  expect(textsOf([frame.subarray(6)])).toEqual(['63=FT3|64=206|230=1|1=1$7=22|65=34']);
});

test('frames arrive whole and in order wherever the line breaks them', () => {
  const bytes = framesOf('first', 'second', 'third');
  for (let cut = 0; cut <= bytes.length; cut++) {
    const cutter = new FrameCutter();
    const texts = [...textsOf(cutter.cut(bytes.slice(0, cut))), ...textsOf(cutter.cut(bytes.slice(cut)))];
    expect(texts).toEqual(['first', 'second', 'third']);
  }
  const cutter = new FrameCutter();
  expect([...bytes].flatMap((byte) => textsOf(cutter.cut(Uint8Array.of(byte))))).toHaveLength(3);
});

test('a length that is no number loses the rest of the read, and nothing after it', () => {
  const cutter = new FrameCutter();
  const broken = Uint8Array.from([...framesOf('first'), ...strToU8('\x05abcde'), ...framesOf('lost')]);
  expect(textsOf(cutter.cut(broken))).toEqual(['first']);
  expect(textsOf(cutter.cut(framesOf('next')))).toEqual(['next']);
});

test('a payload larger than the usual room is inflated whole', () => {
  const text = 'price '.repeat(50_000);
  expect(strFromU8(inflate(zlibSync(strToU8(text))))).toBe(text);
});
