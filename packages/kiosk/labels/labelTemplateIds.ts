/*
 * Holds a set of ids for each environment, because the same kind of label has a different id in
 * each.
 */
import { ENV } from '~/kit/environment';

/** The ids of the documents that describe the labels, by environment. */
const ids = {
  dev: {
    ADULT: 'c0c8df61-79ac-4e30-a560-9a381cb8dbe7',
    CHILD: '247300dd-27d8-4dfe-b44b-79ba732523ff',
    SECURITY: 'd4bd548b-1dbc-4054-91a4-d9e49e87727a',
  },
  stage: {
    ADULT: 'd845ca2d-6ba8-4f96-8f19-37af70799f14',
    CHILD: 'b5dd3927-01aa-4b30-89b1-e5c60a231fd4',
    SECURITY: '06a2bfa2-3498-4f0c-b253-42d6562a4c22',
  },
  prod: {
    ADULT: '05cb3917-5025-4278-921f-7b791211c9ca',
    CHILD: '385f52a3-aee8-4abf-87e9-dc8e454c0c2e',
    SECURITY: '658d01cd-1ba5-43a4-ab43-c8292a20135c',
  },
};

/**
 * A layout stored under one of these ids replaces the built-in label of that kind.
 */
export const LabelTemplateID = () => ids[ENV];
