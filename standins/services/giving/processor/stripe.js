/**
 * Simulates the payment processor's browser script: the operations that the app uses. Like the real
 * one, it keeps the fields in iframes of its own host, so that the page around them can't read what
 * donors enter.
 */
(() => {
  const host = new URL(document.currentScript.src).origin;
  const urlOf = (page, query) => `${host}/payment-processor/${page}?${new URLSearchParams(query)}`;

  /** Creates an iframe, and passes its messages to `receive`. */
  function createFrame(title, url, receive) {
    const frame = document.createElement('iframe');
    frame.title = title;
    frame.src = url;
    frame.style.border = '0';
    const listen = ({ source, origin, data }) => {
      if (source === frame.contentWindow && origin === host) receive(data);
    };
    addEventListener('message', listen);
    return {
      frame,
      send: message => frame.contentWindow.postMessage(message, host),
      remove() {
        removeEventListener('message', listen);
        frame.remove();
      },
    };
  }

  function createPaymentElement(clientSecret, appearance = {}) {
    const listeners = [];
    const notify = (event, detail) => {
      for (const [name, listener] of [...listeners]) if (name === event) listener(detail);
    };
    let fields;
    let finish; // resolves the running `confirm`

    const receive = ({ event, ...detail }) => {
      if (event === 'resize') fields.frame.style.height = `${detail.height}px`;
      else if (event === 'submit') fields.frame.closest('form')?.requestSubmit();
      else if (event === 'confirmed') finish?.(detail);
      else notify(event, detail);
    };
    const element = {
      on: (...listener) => listeners.push(listener),
      off(name, listener) {
        const index = listeners.findIndex(entry => entry[0] === name && entry[1] === listener);
        if (index >= 0) listeners.splice(index, 1);
      },
      mount(node) {
        const query = { client_secret: clientSecret, appearance: JSON.stringify(appearance) };
        fields = createFrame('Secure payment input frame', urlOf('fields', query), receive);
        Object.assign(fields.frame.style, {
          display: 'block',
          width: 'calc(100% + 8px)', // the focus ring needs some space outside of the fields
          height: '290px',
          margin: '-4px',
          transition: 'height 0.25s',
        });
        // without its script, the page in the iframe can't report that it has failed
        let hasReported = false;
        element.on('ready', () => (hasReported = true));
        element.on('loaderror', () => (hasReported = true));
        fields.frame.onload = () =>
          setTimeout(() => {
            const error = { message: 'The fields could not be loaded.' };
            if (!hasReported) notify('loaderror', { elementType: 'payment', error });
          }, 3000);
        node.append(fields.frame);
      },
      update() {},
      destroy: () => fields?.remove(),
    };
    const confirm = () =>
      new Promise(resolve => {
        finish = resolve;
        fields.send({ call: 'confirm' });
      });
    return { element, confirm };
  }

  /** Shows the page of the donor's bank over the whole window, until the donor has finished there. */
  function openFurtherStep(clientSecret) {
    return new Promise(resolve => {
      const url = urlOf('further-step', { client_secret: clientSecret });
      const step = createFrame('Secure authentication frame', url, answer => {
        step.remove();
        resolve(answer);
      });
      step.frame.style.cssText +=
        'position: fixed; inset: 0; z-index: 2147483647; width: 100%; height: 100%;';
      document.body.append(step.frame);
      step.frame.focus();
    });
  }

  window.Stripe = publishableKey => {
    if (!publishableKey) throw new Error('Missing value for Stripe(): a publishable key.');
    const unsupported = () => Promise.reject(new Error('The stand-in lacks this operation.'));
    return {
      elements({ clientSecret, appearance }) {
        let payment;
        return {
          create() {
            payment = createPaymentElement(clientSecret, appearance);
            return payment.element;
          },
          update() {},
          confirm: () => payment.confirm(),
          clientSecret,
        };
      },
      async confirmSetup({ elements }) {
        const { furtherStep, ...answer } = await elements.confirm();
        return furtherStep ? openFurtherStep(elements.clientSecret) : answer;
      },
      // the React library refuses an object without these
      createToken: unsupported,
      createPaymentMethod: unsupported,
      confirmCardPayment: unsupported,
    };
  };
})();
