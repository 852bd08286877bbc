import type { Table } from './report';

const [WIDTH, HEIGHT] = [595, 842];
const MARGIN = 40;
const SIZE = 9;
const LINE = 15;
/** Of the page's inner width; the other columns share the rest. */
const FIRST_COLUMN = 0.36;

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
  const inner = WIDTH - 2 * MARGIN;

  let page = pdf.addPage([WIDTH, HEIGHT]);
  let y = HEIGHT - MARGIN - LINE;
  const write = (cells: readonly unknown[], font = plain, size = SIZE) => {
    cells.map(printable).forEach((text, column) => {
      const end = MARGIN + inner * (FIRST_COLUMN + ((1 - FIRST_COLUMN) * column) / (cells.length - 1));
      page.drawText(text, {
        x: column === 0 ? MARGIN : end - font.widthOfTextAtSize(text, size),
        y,
        font,
        size,
      });
    });
    y -= LINE + size - SIZE;
  };

  write([title], bold, 16);
  for (const line of [...lines, '']) write([line]);
  write(columns, bold);
  for (const row of rows) {
    if (y < MARGIN) {
      page = pdf.addPage([WIDTH, HEIGHT]);
      y = HEIGHT - MARGIN - LINE;
      write(columns, bold);
    }
    write(row);
  }
  return pdf.save();
}
