/** A command from the shell to a root: its `name`, or the `route` to open, and any arguments. */
export interface ModuleCommand {
  name?: string;
  route?: string;
  [argument: string]: unknown;
}
