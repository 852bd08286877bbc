import { strFromU8, strToU8, zlibSync } from 'fflate';
import { expect, test } from 'vitest';
import { FrameCutter, frameOf } from './frames';
import { inflate } from './inflate';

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

test('frames arrive whole and in order however the connection splits them', () => {
  const bytes = framesOf('first', 'second', 'third');
  for (let cut = 0; cut <= bytes.length; cut++) {
    const cutter = new FrameCutter();
    const texts = [...textsOf(cutter.cut(bytes.slice(0, cut))), ...textsOf(cutter.cut(bytes.slice(cut)))];
    expect(texts).toEqual(['first', 'second', 'third']);
  }
  const cutter = new FrameCutter();
  expect([...bytes].flatMap((byte) => textsOf(cutter.cut(Uint8Array.of(byte))))).toHaveLength(3);
});

test.each(['abcde', '0134x', ' 0134', '+0134'])(
  'the length "%s" loses the rest of the read, and nothing after it',
  (length) => {
    const cutter = new FrameCutter();
    const broken = Uint8Array.from([...framesOf('first'), ...strToU8(`\x05${length}`), ...framesOf('lost')]);
    expect(textsOf(cutter.cut(broken))).toEqual(['first']);
    expect(textsOf(cutter.cut(framesOf('next')))).toEqual(['next']);
  },
);

test('a payload larger than the usual room is inflated whole', () => {
  const text = 'price '.repeat(50_000);
  expect(strFromU8(inflate(zlibSync(strToU8(text))))).toBe(text);
});

test('no flipped bit gives another text', () => {
  const text = '64=209|1=1|7=22|8=73550|399=100';
  const payload = zlibSync(strToU8(text));
  for (let bit = 0; bit < payload.length * 8; bit++) {
    const damaged = payload.map((byte, at) => (at === bit >> 3 ? byte ^ (1 << (bit & 7)) : byte));
    let read = text;
    try {
      read = strFromU8(inflate(damaged));
    } catch {}
    expect(read).toBe(text);
  }
});

test('a long payload is inflated whole, one that inflates without measure is lost', () => {
  const text = Array.from({ length: 30_000 }, (_, at) => (at * 7919) % 100_003).join('|');
  expect(strFromU8(inflate(zlibSync(strToU8(text))))).toBe(text);
  expect(() => inflate(zlibSync(new Uint8Array(10_000_000)))).toThrow('too large');
});
