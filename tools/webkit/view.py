#!/usr/bin/python3
"""Shows pages in the web view that the host app has, for `ViewProcess.ts`. The pages of one process share a storage.

Each line of the input is a command, [number, page, name, values...]; each is answered on descriptor 3 with
[number, result, error]. Between the answers come events: [0, page, name, value].
"""
import base64
import json
import os
import sys
import threading
import time

import gi

gi.require_version("Gtk", "3.0")
gi.require_version("WebKit2", "4.1")
from gi.repository import Gdk, GLib, Gtk, WebKit2

LATER = object()
# How long an evaluation may still be answered when its page has been left.
ANSWER_SECONDS = 10
POINTER = {
    "down": Gdk.EventType.BUTTON_PRESS,
    "move": Gdk.EventType.MOTION_NOTIFY,
    "up": Gdk.EventType.BUTTON_RELEASE,
}
out = os.fdopen(3, "w")


def send(*message: object) -> None:
    print(json.dumps(message), file=out, flush=True)


def event_for(view: Gtk.Widget, kind: Gdk.EventType, is_key: bool = False) -> Gdk.Event:
    """An event as the window system would send it."""
    seat = Gdk.Display.get_default().get_default_seat()
    device = seat.get_keyboard() if is_key else seat.get_pointer()
    event = Gdk.Event.new(kind)
    event.any.window = view.get_window()
    event.set_device(device)
    event.set_source_device(device)
    return event


def now() -> int:
    return time.monotonic_ns() // 1_000_000 % 2**31


class Page:
    """Its public methods are the commands. `number` is the command's, for an answer that comes later."""

    def __init__(self, name: int, context: WebKit2.WebContext, width: int, height: int) -> None:
        self.scripts = WebKit2.UserContentManager()
        self.scripts.connect("script-message-received::tests", self.heard)
        self.scripts.register_script_message_handler("tests")
        self.view = WebKit2.WebView(web_context=context, user_content_manager=self.scripts)
        self.name = name
        self.opened = False
        self.for_first_page: list = []
        self.unanswered: set = set()
        self.view.connect("load-changed", self.loading)
        self.view.connect("script-dialog", self.asked)
        self.view.connect("web-process-terminated", self.crashed)
        self.window = Gtk.Window(decorated=False, default_width=width, default_height=height)
        self.window.add(self.view)
        self.window.show_all()
        # There is no window manager to do it.
        self.window.get_window().focus(Gdk.CURRENT_TIME)

    def tell(self, event: str, value: object) -> None:
        send(0, self.name, event, value)

    def heard(self, _: object, message: WebKit2.JavascriptResult) -> None:
        self.tell(*json.loads(message.get_js_value().to_string()))

    def loading(self, _: object, step: WebKit2.LoadEvent) -> None:
        if step == WebKit2.LoadEvent.STARTED:
            while self.opened and self.for_first_page:
                self.scripts.remove_script(self.for_first_page.pop())
            self.opened = True
        if step == WebKit2.LoadEvent.COMMITTED:
            self.tell("navigated", self.view.get_uri())
            GLib.timeout_add_seconds(ANSWER_SECONDS, self.give_up, set(self.unanswered))

    def give_up(self, numbers: set) -> None:
        """Fails the evaluations that the last page took with it: WebKit never answers some of them."""
        for number in numbers & self.unanswered:
            send(number, None, "The page has gone")
        self.unanswered -= numbers

    def crashed(self, _: object, reason: WebKit2.WebProcessTerminationReason) -> None:
        self.tell("pageerror", f"The page's process has ended: {reason.value_nick}")

    def asked(self, _: object, dialog: WebKit2.ScriptDialog) -> bool:
        self.tell("dialog", dialog.get_message())
        return True

    def start_with(self, _: int, script: str, once: bool) -> None:
        """Runs a script at the start of every page from now on, or of the first one alone."""
        frames, start = WebKit2.UserContentInjectedFrames.TOP_FRAME, WebKit2.UserScriptInjectionTime.START
        added = WebKit2.UserScript(script, frames, start, None, None)
        self.scripts.add_script(added)
        if once:
            self.for_first_page.append(added)

    def open(self, _: int, url: str) -> None:
        self.view.load_uri(url)

    def reload(self, _: int) -> None:
        self.view.reload()

    def evaluate(self, number: int, body: str) -> object:
        def done(view: WebKit2.WebView, result: object) -> None:
            self.unanswered.discard(number)
            try:
                send(number, view.call_async_javascript_function_finish(result).to_string(), None)
            except GLib.Error as error:
                send(number, None, error.message)

        self.unanswered.add(number)
        self.view.call_async_javascript_function(body, -1, None, None, None, None, done)
        return LATER

    def point(self, _: int, kind: str, x: float, y: float) -> None:
        event = event_for(self.view, POINTER[kind])
        part = event.motion if kind == "move" else event.button
        part.x = part.x_root = x
        part.y = part.y_root = y
        part.time = now()
        if kind != "move":
            part.button = 1
        if kind != "down":
            part.state = Gdk.ModifierType.BUTTON1_MASK
        Gtk.main_do_event(event)

    def press_key(self, _: int, letter: str) -> None:
        value = Gdk.KEY_Return if letter == "\n" else Gdk.unicode_to_keyval(ord(letter))
        found, keys = Gdk.Keymap.get_for_display(Gdk.Display.get_default()).get_entries_for_keyval(value)
        for kind in (Gdk.EventType.KEY_PRESS, Gdk.EventType.KEY_RELEASE):
            event = event_for(self.view, kind, is_key=True)
            event.key.keyval = value
            event.key.hardware_keycode = keys[0].keycode if found else 0
            event.key.time = now()
            Gtk.main_do_event(event)

    def picture(self, _: int, corner: list) -> object:
        """A PNG of the page, once its upper left pixel has that colour."""
        window = self.window.get_window()
        window.raise_()
        pixels = Gdk.pixbuf_get_from_window(window, 0, 0, window.get_width(), window.get_height())
        if list(pixels.get_pixels()[:3]) != corner:
            return None
        return base64.b64encode(pixels.save_to_bufferv("png", [], [])[1]).decode()

    def resize(self, _: int, width: int, height: int) -> None:
        self.window.resize(width, height)


def main(proxy: str, language: str) -> None:
    storage = WebKit2.WebsiteDataManager.new_ephemeral()
    storage.set_network_proxy_settings(
        WebKit2.NetworkProxyMode.CUSTOM, WebKit2.NetworkProxySettings.new(proxy, None)
    )
    context = WebKit2.WebContext.new_with_website_data_manager(storage)
    context.set_preferred_languages([language])
    pages: dict = {}

    def obey(line: str) -> None:
        number, name, command, *values = json.loads(line)
        try:
            if command == "show":
                pages[name] = Page(name, context, *values)
                result = None
            else:
                result = getattr(pages[name], command)(number, *values)
            if result is not LATER:
                send(number, result, None)
        except Exception as error:
            send(number, None, repr(error))

    def listen() -> None:
        for line in sys.stdin:
            GLib.idle_add(obey, line)
        # Without WebKit's own clean-up, which takes a second, and forever if the view hangs.
        os._exit(0)

    threading.Thread(target=listen, daemon=True).start()
    Gtk.main()


main(*sys.argv[1:])
