/*
 * Builds the XML parts of a workbook as strings: content types, relationships, the workbook
 * itself, and pieces of its sheets. Drop-down lists live on a second, hidden sheet, and withLists
 * must be the same in every function that takes it, or the parts would disagree on whether that
 * sheet exists. validationsXml and listSheetXml must get the same array in the same order, since
 * the position of a list decides its column on the hidden sheet.
 */
import { columnLetters } from '#ui/xlsx/cellReference.ts';
import { escapeXml } from '#ui/xlsx/xmlText.ts';

export interface ListValidation {
  /** 0-based column of the visible sheet. */
  col: number;
  values: string[];
  /** Other texts may be typed too; the program only asks back. */
  isOpen?: boolean;
}

const DECLARATION = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>';
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006';
const OFFICE = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main';
const PACKAGE_TYPE = 'application/vnd.openxmlformats-package';
const SHEET_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml';

/**
 * Stands unquoted in the formulas below, so it has to be a name that needs no quotes there.
 */
const LIST_SHEET = '_lists';
/**
 * Drop-downs cover rows 2 to 5000; row 1 is left out.
 */
const LAST_VALIDATED_ROW = 5000;

export const WORKSHEET_START = `${DECLARATION}<worksheet xmlns="${MAIN}">`;

export function contentTypesXml(withLists: boolean): string {
  const sheet = (number: number) =>
    `<Override PartName="/xl/worksheets/sheet${number}.xml" ContentType="${SHEET_TYPE}.worksheet+xml"/>`;
  return (
    `${DECLARATION}<Types xmlns="${PACKAGE}/content-types">` +
    `<Default Extension="rels" ContentType="${PACKAGE_TYPE}.relationships+xml"/>` +
    '<Default Extension="xml" ContentType="application/xml"/>' +
    `<Override PartName="/xl/workbook.xml" ContentType="${SHEET_TYPE}.sheet.main+xml"/>` +
    `${sheet(1)}${withLists ? sheet(2) : ''}</Types>`
  );
}

export function packageRelationshipsXml(): string {
  return relationshipsXml([['officeDocument', 'xl/workbook.xml']]);
}

export function workbookRelationshipsXml(withLists: boolean): string {
  const sheets: [string, string][] = [['worksheet', 'worksheets/sheet1.xml']];
  // Must stay second: relationshipsXml numbers by position, and workbookXml refers to the visible
  // sheet as rId1 and to the hidden one as rId2.
  if (withLists) sheets.push(['worksheet', 'worksheets/sheet2.xml']);
  return relationshipsXml(sheets);
}

function relationshipsXml(targets: [type: string, target: string][]): string {
  const items = targets.map(
    ([type, target], index) =>
      `<Relationship Id="rId${index + 1}" Type="${OFFICE}/${type}" Target="${target}"/>`,
  );
  return `${DECLARATION}<Relationships xmlns="${PACKAGE}/relationships">${items.join('')}</Relationships>`;
}

export function workbookXml(sheetName: string, withLists: boolean): string {
  const lists = withLists ? `<sheet name="${LIST_SHEET}" sheetId="2" state="hidden" r:id="rId2"/>` : '';
  return (
    `${DECLARATION}<workbook xmlns="${MAIN}" xmlns:r="${OFFICE}"><sheets>` +
    `<sheet name="${escapeXml(sheetName)}" sheetId="1" r:id="rId1"/>${lists}</sheets></workbook>`
  );
}

export function columnsXml(count: number, widths: number[]): string {
  let xml = '<cols>';
  for (let i = 0; i < count; i++) {
    // Columns count from 1 in the file, and one without a given width gets 14.
    xml += `<col min="${i + 1}" max="${i + 1}" width="${widths[i] ?? 14}" customWidth="1"/>`;
  }
  return `${xml}</cols>`;
}

export function textCellXml(reference: string, text: string): string {
  // The text stands in the cell itself, so no part for shared strings is needed. Without
  // xml:space, spaces at either end could be lost.
  return `<c r="${reference}" t="inlineStr"><is><t xml:space="preserve">${escapeXml(text)}</t></is></c>`;
}

/** Drop-downs on the visible sheet; each offers one column of the hidden list sheet. */
export function validationsXml(validations: ListValidation[]): string {
  // The format does not allow an empty dataValidations element, so nothing is written.
  if (validations.length === 0) return '';
  // For example, a first entry with col 2 and three values covers C2:C5000 and takes its choices
  // from _lists!$A$1:$A$3.
  const items = validations.map(({ col, values, isOpen }, position) => {
    const column = columnLetters(col);
    const list = columnLetters(position);
    return (
      '<dataValidation type="list" allowBlank="1" showInputMessage="1" showErrorMessage="1" ' +
      `${isOpen ? 'errorStyle="warning" ' : ''}sqref="${column}2:${column}${LAST_VALIDATED_ROW}">` +
      `<formula1>${LIST_SHEET}!$${list}$1:$${list}$${values.length}</formula1></dataValidation>`
    );
  });
  return `<dataValidations count="${validations.length}">${items.join('')}</dataValidations>`;
}

export function listSheetXml(validations: ListValidation[]): string {
  // The longest list decides the number of rows.
  const height = validations.reduce((most, { values }) => Math.max(most, values.length), 0);
  let xml = `${WORKSHEET_START}<sheetData>`;
  for (let row = 1; row <= height; row++) {
    xml += `<row r="${row}">`;
    validations.forEach(({ values }, position) => {
      const value = values[row - 1];
      // A shorter list has no cell in the lower rows. Each cell states its reference, so the gap
      // does not shift the columns after it.
      if (value !== undefined) xml += textCellXml(columnLetters(position) + row, value);
    });
    xml += '</row>';
  }
  return `${xml}</sheetData></worksheet>`;
}
