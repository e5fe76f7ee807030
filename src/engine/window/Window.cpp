/*
 * Owns the SDL window, its OpenGL ES context and the renderer, and turns SDL's events into calls
 * on input and the window's callbacks. Open sets hints and attributes before SDL needs them, then
 * creates window, context and renderer in that order; Close takes them down the other way round,
 * also after an Open that got only halfway. Poll empties the event queue, and Present swaps the
 * picture and keeps the pace. Impl holds what they share, such as the size in pixels and the pause
 * and focus state.
 */
#include "engine/window/Window.h"
#include "core/Log.h"
#include "engine/gfx/Text.h"
#include "engine/gfx/Unseen.h"
#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <png.h>
#include <string_view>
#include <thread>

// Where the display doesn't set the pace, we do.
struct Pace {
    using Time = std::chrono::steady_clock;
    Time::time_point last;
    std::chrono::duration<double> display{1 / 60.0}; // from one of its pictures to the next
    bool waits = false;                              // swapping waits for the display
    int early = 0;                                   // frames in a row that came too soon for that

    // Where the swap waits for the display, the limit is a little under the display's own time, 15
    // ms at 60 Hz, so that sleeping doesn't make it miss a picture. Otherwise it is 1/60 s, or
    // 1/30 s when not in front.
    void Wait(bool inFront) {
        const std::chrono::duration<double> usual{1 / 60.0}, behind{1 / 30.0};
        auto shortest = !inFront ? behind : waits ? display * 0.9 : usual;
        auto due = last + std::chrono::duration_cast<Time::duration>(shortest), now = Time::now();
        if (waits && inFront) {
            // A swap that really waits isn't early again and again. After 20 such frames in a row
            // it counts as not waiting, and 1/60 s applies from the next frame.
            early = now < due ? early + 1 : 0;
            if (early == 20) waits = false; // it only says so
        }
        std::this_thread::sleep_until(due);
        // The planned time and not that of waking, so that oversleeping doesn't add up. A late
        // frame counts from now, and the lost time is not caught up.
        last = std::max(now, due);
    }
};

struct Window::Impl {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    bool offscreen = false, vsync = false, quit = false, paused = false, inFront = true;
    int width = 0, height = 0; // of its picture, in pixels
    Pace pace;
    std::vector<SDL_FingerID> fingers; // finger 1, 2, ...; -1 is free

    // Numbers start at 1, as 0 is the mouse. With ids 7 and 9 as fingers 1 and 2, lifting 7 frees
    // number 1 for the next id while 9 stays 2. The whole list is searched before a free place is
    // taken, since the id may stand behind it.
    int Finger(SDL_FingerID id, bool forget) {
        size_t i = 0, free = fingers.size();
        for (; i < fingers.size() && fingers[i] != id; i++)
            if (fingers[i] == -1 && free == fingers.size()) free = i;
        if (i == fingers.size()) {
            i = free;
            if (i == fingers.size()) fingers.push_back(id);
            fingers[i] = id;
        }
        if (forget) fingers[i] = -1;
        return int(i) + 1;
    }

    // Also when the window moves to another display, which may be quicker.
    void FollowDisplay() {
        // Needs a current context, so Open calls this after creating it. A refused interval counts
        // as not waiting.
        if (!offscreen) pace.waits = SDL_GL_SetSwapInterval(vsync ? 1 : 0) == 0 && vsync;
        pace.early = 0;
        SDL_DisplayMode mode;
        if (SDL_GetWindowDisplayMode(window, &mode) == 0 && mode.refresh_rate > 0)
            pace.display = std::chrono::duration<double>(1.0 / mode.refresh_rate);
    }
};

static void setIcon(SDL_Window* window, const std::string& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) return QLog::LogError("No icon " + file + ": " + image.message);
    image.format = PNG_FORMAT_RGBA;
    std::vector<uint8_t> pixels(PNG_IMAGE_SIZE(image));
    if (!png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr))
        return QLog::LogError("Bad icon " + file + ": " + image.message);
    int w = int(image.width), h = int(image.height);
    // The surface borrows the pixels without copying them, so the vector must outlive it; SDL
    // makes its own copy for the icon.
    auto surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), w, h, 32, w * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

// X11 would end the program where the graphics driver fails; SDL can say what is missing.
static void outliveX11Errors() {
    using Handler = int (*)(void* display, void* error);
    // Looked up at run time, so that the program itself needs no X11 library; where there is none,
    // nothing changes.
    void* x11 = SDL_LoadObject("libX11.so.6");
    if (void* set = x11 ? SDL_LoadFunction(x11, "XSetErrorHandler") : nullptr)
        reinterpret_cast<Handler (*)(Handler)>(set)([](void*, void*) {
            QLog::LogWarning("X11 refused a request");
            return 0;
        });
}

// The smallest window whose texts can still be read; on a smaller desktop, one as high as that.
static constexpr int LeastWidth = 375, LeastHeight = 667;

static std::string clipboard() {
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

Window::Window() : d(std::make_unique<Impl>()) {}
Window::~Window() { Close(); }

bool Window::Open(const WindowOptions& options) {
    // Logs before Close, whose SDL calls could replace the error text.
    auto failed = [&](const char* what) {
        QLog::LogError(std::string(what) + ": " + SDL_GetError());
        Close();
        return false;
    };
    d->offscreen = options.offscreen;
    d->vsync = options.vsync;
    if (options.offscreen) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        setenv("SDL_AUDIODRIVER", "dummy", 0);
    }
    // The last 0 keeps a value that the environment already has.
    for (const char* name : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"}) setenv(name, options.title.c_str(), 0);
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"); // the mine works on its own
    // Otherwise SDL would make a mouse event of a touch and a touch of a mouse event, and one
    // press would arrive as two pointers.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");           // the click that brings the window to the front counts, too
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // the rest of the desktop keeps its shadows
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) return failed("No display");
    // SDL would rather play to nobody than give up, unasked.
    std::string_view driver = SDL_GetCurrentVideoDriver();
    if (!options.offscreen && !getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy")) {
        SDL_SetError("neither X11 nor Wayland answers");
        return failed("No display");
    }
    if (driver == "x11") outliveX11Errors();
    // SDL reads these when it creates the window and the context, so they must be set before.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0); // what comes later lies above

    int width = options.width, height = options.height, leastHeight = LeastHeight;
    int left = SDL_WINDOWPOS_CENTERED, top = SDL_WINDOWPOS_CENTERED;
    SDL_Rect free; // of the desktop, beside its panels
    if (!options.offscreen && SDL_GetDisplayUsableBounds(0, &free) == 0) {
        constexpr int Frame = 40; // the window's title and edges
        int room = free.h - Frame;
        leastHeight = std::min(leastHeight, room);
        // Width goes first because it needs the old height: 720 by 1280 with room for 1000 becomes
        // 562 by 1000. The least size is applied last and may change the shape.
        if (height > room) width = width * room / height, height = room; // the whole shape must fit the desktop
        if (width > free.w) height = height * free.w / width, width = free.w;
        width = std::max(width, LeastWidth), height = std::max(height, leastHeight);
        left = free.x + (free.w - width) / 2, top = free.y + (room - height) / 2;
    }
    Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    // While Unseen::Now() holds, the window has neither the flag nor a context; See makes both
    // later.
    if (!Unseen::Now()) flags |= SDL_WINDOW_OPENGL;
    const auto [w, h] = options.offscreen ? SDL_Point{1, 1} : SDL_Point{width, height}; // offscreen it stays empty
    d->window = SDL_CreateWindow(options.title.c_str(), left, top, w, h, flags);
    if (!d->window) return failed("No window");
    if (!options.offscreen) SDL_SetWindowMinimumSize(d->window, LeastWidth, leastHeight);
    if (!options.offscreen && !options.icon.empty()) setIcon(d->window, options.icon);
    if (!Unseen::Now() && !(d->context = SDL_GL_CreateContext(d->window))) return failed("No OpenGL ES 3.0");
    d->FollowDisplay();
    SDL_StopTextInput();
    renderer = std::make_unique<Renderer>();
    Resize(width, height);
    return true;
}

void Window::Close() {
    // Pictures and fonts go first, while the context is still there, since OpenGL names are
    // released through it.
    if (renderer) {
        renderer.reset();
        DropPages();
        DropFonts();
    }
    if (d->context) SDL_GL_DeleteContext(d->context);
    if (d->window) SDL_DestroyWindow(d->window);
    d->context = nullptr;
    d->window = nullptr;
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// On the screen it takes window units and keeps pixels: 400 by 700 at double density is kept as
// 800 by 1400. Offscreen the numbers are pixels already. The comparison keeps a size event, which
// also leads here, from asking for the same size again.
void Window::Resize(int width, int height) {
    if (!d->offscreen) {
        int w, h;
        SDL_GetWindowSize(d->window, &w, &h);
        if (w != width || h != height) SDL_SetWindowSize(d->window, width, height);
        SDL_GL_GetDrawableSize(d->window, &width, &height);
    }
    d->width = width, d->height = height;
    renderer->Resize(width, height, d->offscreen);
}

// A phone may take the graphics card from a game in the background. SDL has a new context by now, but all pictures are lost.
void Window::RenewPictures() {
    d->context = SDL_GL_GetCurrentContext();
    renderer.reset(); // first what is lost lets go of its names: new pictures get the same
    DropFonts();
    RenewPages();
    renderer = std::make_unique<Renderer>();
    renderer->Resize(d->width, d->height, d->offscreen);
}

// Gives a window opened without OpenGL the means to draw. It is created anew because the flag
// counts only at creation, and one pixel is enough, as the renderer gets the size that Resize
// kept.
void Window::See() {
    if (!Unseen::Now()) return;
    renderer.reset(); // first all lets go of names that no OpenGL has given
    DropFonts();
    Unseen::End();
    SDL_DestroyWindow(d->window);
    d->window = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL);
    if (!(d->context = SDL_GL_CreateContext(d->window))) QLog::LogError(std::string("No OpenGL ES 3.0: ") + SDL_GetError());
    renderer = std::make_unique<Renderer>(); // pages that counted as there are read as it draws them
    renderer->Resize(d->width, d->height, d->offscreen);
}

void Window::Message(const std::string& title, const std::string& text) {
    std::string plain = text; // the system's letters may show what our own line breaks need
    const std::string joiner = "\u2060";
    for (size_t at; (at = plain.find(joiner)) != plain.npos;) plain.erase(at, joiner.size());
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), plain.c_str(), nullptr);
}

bool Window::Paused() const { return d->paused; }
// Only leaves a mark: the next Poll still handles its events and then returns false.
void Window::Quit() { d->quit = true; }

void Window::TextInput(bool on) {
    if (on) SDL_StartTextInput();
    else SDL_StopTextInput();
}

void Window::Present() {
    // Offscreen there is nothing to swap and no pace to keep, so frames follow as fast as they are
    // made.
    if (d->offscreen) return;
    SDL_GL_SwapWindow(d->window);
    d->pace.Wait(d->inFront);
}

bool Window::Poll() {
    // SDL gives the mouse in window units, while the renderer converts from pixels: x 100 in a
    // window 400 wide with 800 pixels is 200.
    auto position = [&](int x, int y) {
        int w, h, pixelsW, pixelsH;
        SDL_GetWindowSize(d->window, &w, &h);
        SDL_GL_GetDrawableSize(d->window, &pixelsW, &pixelsH);
        return renderer->FromPixels(float(x) * float(pixelsW) / float(w), float(y) * float(pixelsH) / float(h));
    };
    // SDL gives fingers as fractions of the window, from 0 to 1, so the size in pixels is enough.
    auto fingerPosition = [&](const SDL_TouchFingerEvent& e) {
        int w, h;
        SDL_GL_GetDrawableSize(d->window, &w, &h);
        return renderer->FromPixels(e.x * float(w), e.y * float(h));
    };
    // Hiding and minimizing may both report the same pause, so only a change runs a callback.
    // Presses are cancelled first, as their release may not arrive during the pause.
    auto pause = [&](bool paused) {
        if (d->paused == paused) return;
        d->paused = paused;
        if (paused) input.CancelAll();
        if (auto& tell = paused ? onPause : onResume) tell();
    };
    // Returns at the first event or after 0.1 s. With nullptr the event stays in the queue for the
    // loop below.
    if (d->paused && !d->quit) SDL_WaitEventTimeout(nullptr, 100); // nobody looks: rest
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
        case SDL_QUIT: d->quit = true; break;
        case SDL_APP_WILLENTERBACKGROUND: pause(true); break;
        case SDL_APP_DIDENTERFOREGROUND: pause(false); break;
        case SDL_RENDER_DEVICE_RESET: RenewPictures(); break;
        case SDL_WINDOWEVENT:
            switch (event.window.event) {
            case SDL_WINDOWEVENT_SIZE_CHANGED: Resize(event.window.data1, event.window.data2); break;
            case SDL_WINDOWEVENT_DISPLAY_CHANGED: d->FollowDisplay(); break;
            case SDL_WINDOWEVENT_HIDDEN:
            case SDL_WINDOWEVENT_MINIMIZED: pause(true); break;
            case SDL_WINDOWEVENT_SHOWN:
            case SDL_WINDOWEVENT_RESTORED: pause(false); break;
            case SDL_WINDOWEVENT_FOCUS_LOST:
                // A button let go over another window may not be reported here.
                input.CancelAll();
                d->inFront = false;
                if (onFocus) onFocus(false);
                break;
            case SDL_WINDOWEVENT_FOCUS_GAINED:
                d->inFront = true;
                if (onFocus) onFocus(true);
                break;
            }
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) input.Down(0, position(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION: input.Move(0, position(event.motion.x, event.motion.y)); break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) input.Up(0, position(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL: input.Wheel(position(event.wheel.mouseX, event.wheel.mouseY), event.wheel.preciseY); break;
        case SDL_FINGERDOWN: input.Down(d->Finger(event.tfinger.fingerId, false), fingerPosition(event.tfinger)); break;
        case SDL_FINGERMOTION: input.Move(d->Finger(event.tfinger.fingerId, false), fingerPosition(event.tfinger)); break;
        case SDL_FINGERUP: input.Up(d->Finger(event.tfinger.fingerId, true), fingerPosition(event.tfinger)); break;
        case SDL_TEXTINPUT: input.Type(event.text.text); break;
        case SDL_KEYDOWN:
            switch (event.key.keysym.sym) {
            case SDLK_AC_BACK:
            case SDLK_ESCAPE:
                // Holding the key counts once, while Backspace below repeats and goes on erasing.
                if (!event.key.repeat) input.back = true;
                break;
            case SDLK_v:
                if (event.key.keysym.mod & (KMOD_CTRL | KMOD_GUI)) input.Type(clipboard());
                break;
            case SDLK_BACKSPACE: input.Press(Typed::Erase); break;
            case SDLK_RETURN:
            case SDLK_KP_ENTER:
                if (!event.key.repeat) input.Press(Typed::Enter);
                break;
            }
            break;
        }
    }
    // The mark is not cleared here, so further calls return false as well.
    return !d->quit;
}
