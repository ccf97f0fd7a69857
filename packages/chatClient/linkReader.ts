/** What a page says about itself. */
export interface Preview {
  url: string;
  title?: string;
  description?: string;
  images?: string[];
}

interface LinkReader {
  getLinkPreview(address: string): Promise<Preview>;
  getPreviewFromContent(page: {
    url: string;
    data: string;
    headers: Record<string, string>;
  }): Promise<Preview>;
}

// with `import`, its types would bring those of Node into the app
export const linkReader: LinkReader = require('link-preview-js/mobile');
