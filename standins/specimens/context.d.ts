/** The bundler's function for importing all files of a folder. "lazy": each loads when called. */
interface NodeRequire {
  context(
    folder: string,
    deep: boolean,
    files: RegExp,
    mode: 'lazy',
  ): { keys(): string[]; (file: string): Promise<any> };
}
