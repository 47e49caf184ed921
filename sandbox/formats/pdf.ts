/** A PDF document of one page. Its font isn't inside: viewers bring one for Chinese. */
export function pdf(lines: string[]) {
  // Each line is written as hexadecimal UTF-16 with the high byte first, as the font's encoding
  // expects: 'A' becomes <0041>. Hexadecimal also spares brackets and backslashes any escaping.
  const text = lines.map(line => `<${Buffer.from(line, 'utf16le').swap16().toString('hex')}> Tj T*`)
  const content = `BT /F 18 Tf 32 TL 56 760 Td ${text.join(' ')} ET`
  const font = '/BaseFont /STSong-Light'
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    `<< /Type /Font /Subtype /Type0 ${font} /Encoding /UniGB-UCS2-H /DescendantFonts [6 0 R] >>`,
    `<< /Type /Font /Subtype /CIDFontType0 ${font} /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> /W [1 95 500] /FontDescriptor 7 0 R >>`,
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [0 -200 1000 900] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 90 >>',
  ]

  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    // The string's length serves as a byte offset, which holds only while everything written is
    // ASCII. The header has 9 characters, so the first object is listed at 0000000009.
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  // Seven objects make a count of 8, because the table starts with the free entry 0.
  const count = objects.length + 1
  return `${file}xref\n0 ${count}\n0000000000 65535 f \n${places.join('')}trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`
}
