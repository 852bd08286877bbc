import type { Table } from './report';

const [WIDTH, HEIGHT] = [595, 842];
const MARGIN = 40;
const SIZE = 9;
const LINE = 15;
/** The least room between two columns. */
const GAP = 10;

/** The standard fonts have no rupee sign, and refuse what they don't have. */
const printable = (text: unknown) =>
  String(text ?? '')
    .replace(/₹ ?/g, 'Rs ')
    .replace(/[^ -~]/g, '?');

/** A4 pages with a title, the lines that say what is listed, and the table. */
export async function reportPDF(
  title: string,
  lines: string[],
  { columns, rows }: Table,
): Promise<Uint8Array> {
  // Loading it takes longer than the rest of the sandbox's start.
  const { PDFDocument, StandardFonts } = await import('pdf-lib');
  const pdf = await PDFDocument.create();
  pdf.setTitle(title);
  const plain = await pdf.embedFont(StandardFonts.Helvetica);
  const bold = await pdf.embedFont(StandardFonts.HelveticaBold);
  const widths = columns.map((head, column) =>
    rows.reduce(
      (widest, row) => Math.max(widest, plain.widthOfTextAtSize(printable(row[column]), SIZE)),
      bold.widthOfTextAtSize(printable(head), SIZE),
    ),
  );
  const { scale, ends } = columnLayout(widths);

  let page = pdf.addPage([WIDTH, HEIGHT]);
  let y = HEIGHT - MARGIN - LINE;
  const write = (cells: readonly unknown[], font = plain, size = SIZE * scale) => {
    cells.map(printable).forEach((text, column) => {
      const x = column === 0 ? MARGIN : (ends[column] ?? 0) - font.widthOfTextAtSize(text, size);
      page.drawText(text, { x, y, font, size });
    });
    y -= LINE + Math.max(size - SIZE, 0);
  };

  write([title], bold, 16);
  for (const line of [...lines, '']) write([line], plain, SIZE);
  write(columns, bold);
  for (const row of rows) {
    if (y < MARGIN) {
      page = pdf.addPage([WIDTH, HEIGHT]);
      y = HEIGHT - MARGIN - LINE;
      write(columns, bold);
    }
    write(row);
  }
  pdf.getPages().forEach((each, index, all) => {
    each.drawText(`Page ${index + 1} of ${all.length}`, {
      x: MARGIN,
      y: MARGIN / 2,
      font: plain,
      size: SIZE,
    });
  });
  return pdf.save();
}

/** Where each column ends. Room to spare is shared out between them; a table that is too wide is set smaller. */
function columnLayout(widths: number[]): { scale: number; ends: number[] } {
  const inner = WIDTH - 2 * MARGIN;
  const gaps = widths.length - 1;
  const needed = widths.reduce((total, width) => total + width, 0);
  const scale = Math.min(1, (inner - gaps * GAP) / needed);
  const gap = (inner - needed * scale) / gaps;
  let end = MARGIN - gap;
  const ends = widths.map((width) => {
    end += gap + width * scale;
    return end;
  });
  return { scale, ends };
}
