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

// not `import`, because the types of this package would add those of Node to the app
export const linkReader: LinkReader = require('link-preview-js/mobile');
