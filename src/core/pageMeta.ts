/** What search engines and previews of links say of a page. Public screens export it as `meta`. */
export interface PageMeta {
  title: string;
  /** One sentence. */
  description: string;
}
