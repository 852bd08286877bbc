interface Notice {
  title?: string;
  body?: string;
  image?: string;
}

const NOTICES = 'phone-notices';
const SHOWN_FOR = 8000;
const LIST = 'position:fixed;z-index:10000;top:8px;left:8px;right:8px;display:grid;gap:8px';
const LOOK = `display:grid;gap:4px;padding:12px 16px;border:0;border-radius:16px;background:#2b2f36;color:#fff;
box-shadow:0 6px 24px #0006;text-align:left;font:14px/1.4 system-ui,sans-serif;overflow-wrap:anywhere;cursor:pointer`;

/** A notification of the simulated phone, on top of the app and of older ones. */
export function showNotice({ title, body, image }: Notice, onTap: () => void): void {
  const notice = document.createElement('button');
  notice.style.cssText = LOOK;
  const add = (tag: string, text: string | undefined) => {
    if (text) notice.appendChild(document.createElement(tag)).textContent = text;
  };
  add('strong', title);
  add('span', body);
  if (image) {
    const picture = notice.appendChild(document.createElement('img'));
    picture.src = image;
    picture.alt = '';
    picture.style.cssText = 'width:100%;max-height:160px;object-fit:cover;border-radius:8px';
    picture.onerror = () => picture.remove();
  }
  notice.onclick = () => {
    notice.remove();
    onTap();
  };
  noticeList().prepend(notice);
  setTimeout(() => notice.remove(), SHOWN_FOR);
}

export function removeNotices(): void {
  document.getElementById(NOTICES)?.remove();
}

function noticeList(): HTMLElement {
  const shown = document.getElementById(NOTICES);
  if (shown) return shown;
  const list = document.createElement('div');
  list.id = NOTICES;
  list.style.cssText = LIST;
  document.body.append(list);
  return list;
}
