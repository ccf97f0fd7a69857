/** The bundler's list of files in a folder; with "lazy" each is loaded when it is asked for. */
interface NodeRequire {
  context(
    folder: string,
    deep: boolean,
    files: RegExp,
    mode: 'lazy',
  ): { keys(): string[]; (file: string): Promise<any> };
}
