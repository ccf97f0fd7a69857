/** What the shell tells a root to do: a command's `name`, or a `route`, and its arguments. */
export interface ModuleCommand {
  name?: string;
  route?: string;
  [argument: string]: unknown;
}
