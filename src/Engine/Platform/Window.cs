using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace KestovarWords.Engine;

/// The window of the program: shows the game, hands on what the player does, and gives the frames their rhythm.
public sealed unsafe class Window : IDisposable
{
    /// The art is painted anew once the player has stopped dragging the window's edge.
    const double ResizeRest = 0.2;

    /// What a desktop's frame takes of the screen's height, above and below the window. It tells the truth only once the window stands.
    const int FrameAbove = 30, FrameBelow = 10;

    /// What a Wayland desktop keeps for its own bar, which it tells nobody.
    const int HiddenBar = 40;

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _context;
    readonly GlGpu _gpu;
    readonly Stopwatch _clock = Stopwatch.StartNew();
    double _resizedAt = double.PositiveInfinity;
    readonly bool _isHidden;
    double _frameSeconds;
    int _frameRate;
    bool _isTyping;

    /// Throws if there is no screen to show a window on. A hidden one needs none: it is only for taking pictures.
    public Window(string title, int width, int height, bool hidden = false)
    {
        NativeHeap.GiveBackLargeBlocks();
        _isHidden = hidden;
        Check(Connect(hidden));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        // Hidden until it has its place.
        _window = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        Check(_window is not null);
        if (!hidden)
        {
            SDL_SetWindowMinimumSize(_window, 270, 480);
            PlaceInMiddle(width, height);
        }
        SDL_ShowWindow(_window);
        _context = SDL_GL_CreateContext(_window);
        Check(_context is not null);
        ReadSize();
        _gpu = new GlGpu(static name => SDL_GL_GetProcAddress(name));
        FindRhythm();
        Screen.ResolutionChanged += OnResolutionChanged;
        if (hidden) return;
        Clipboard.Read = static () => SDL_GetClipboardText() ?? "";
        Clipboard.Write = static text => SDL_SetClipboardText(text);
    }

    /// The largest size in the shape of the canvas that fits on the player's screen. Without a screen, half the canvas.
    public static (int Width, int Height) LargestSize()
    {
        if (!Connect(hidden: false) || FreeArea() is not { w: > 0, h: > 0 } free) return ((int)Screen.CanvasSize.X / 2, (int)Screen.CanvasSize.Y / 2);
        var scale = MathF.Min(free.w / Screen.CanvasSize.X, free.h / Screen.CanvasSize.Y);
        return ((int)(Screen.CanvasSize.X * scale), (int)(Screen.CanvasSize.Y * scale));
    }

    /// Shows a sprite in the task bar.
    public void SetIcon(Sprite sprite)
    {
        const int size = 128;
        fixed (Color32* pixels = SpriteLibrary.Colors(sprite, size, size))
        {
            var surface = SDL_CreateSurfaceFrom(size, size, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)pixels, size * sizeof(Color32));
            SDL_SetWindowIcon(_window, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// Steps the loop until the player closes the window or the game ends itself, then ends the game in order.
    public void Run(GameLoop loop)
    {
        var last = _clock.Elapsed.TotalSeconds;
        while (!loop.QuitRequested)
        {
            var now = _clock.Elapsed.TotalSeconds;
            Frame(loop, (float)(now - last));
            last = now;
            Rest(loop, now);
        }
        loop.Quit();
    }

    /// One frame: what the player did, the game's step, the picture.
    public void Frame(GameLoop loop, float seconds)
    {
        ReadEvents(loop);
        if (_frameRate != Application.TargetFrameRate) FindRhythm();
        RepaintAfterResize();
        loop.Step(seconds);
        if (loop.Painter.HasNewPicture && !loop.IsPaused) Show();
    }

    /// Brings a minimised window back, before all others.
    public void ComeForward()
    {
        SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    internal void Show()
    {
        SDL_GL_SwapWindow(_window);
        // No screen slows a hidden window down: its pictures would pile up.
        if (_isHidden) _gpu.Finish();
    }

    /// What the window shows, rows from top to bottom.
    public static Color32[] ReadPicture(GameLoop loop) => loop.Painter.ReadPicture();

    /// Saves what the window shows as a picture.
    public static void Screenshot(GameLoop loop, string path)
    {
        var pixels = ReadPicture(loop);
        fixed (Color32* start = pixels)
        {
            using var image = SKImage.FromPixels(new SKImageInfo(Screen.Width, Screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)start);
            using var data = image.Encode(SKEncodedImageFormat.Png, 100);
            using var file = File.Create(path);
            data.SaveTo(file);
        }
    }

    public void Dispose()
    {
        Screen.ResolutionChanged -= OnResolutionChanged;
        GlGpu.Close();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    static bool Connect(bool hidden)
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0) return true;
        if (hidden) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        // Looking for another desktop first costs time and complains on standard error.
        else if (HasVariable("DISPLAY") && !HasVariable("WAYLAND_DISPLAY")) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        // With it on, a very short click can arrive twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        if (!hidden && OperatingSystem.IsLinux()) OutliveScreenErrors();
        return SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    void PlaceInMiddle(int width, int height)
    {
        var free = FreeArea();
        SDL_SetWindowPosition(_window, free.x + Math.Max(0, free.w - width) / 2, free.y + Math.Max(0, free.h - height) / 2);
    }

    /// What neither the desktop nor a frame takes of the player's screen.
    static SDL_Rect FreeArea()
    {
        SDL_Rect free;
        var screen = SDL_GetPrimaryDisplay();
        if (!SDL_GetDisplayUsableBounds(screen, &free)) return default;
        var scale = SDL_GetDisplayContentScale(screen);
        free.y += (int)(FrameAbove * scale);
        free.h -= (int)((FrameAbove + FrameBelow + (SDL_GetCurrentVideoDriver() == "wayland" ? HiddenBar : 0)) * scale);
        return free;
    }

    void Rest(GameLoop loop, double frameStart)
    {
        if (loop.IsPaused)
        {
            // Nobody sees the game: it only has to notice that it is wanted again.
            SDL_WaitEventTimeout(null, 100);
            return;
        }
        var spare = _frameSeconds - (_clock.Elapsed.TotalSeconds - frameStart);
        if (spare > 0) SDL_DelayPrecise((ulong)(spare * 1e9));
    }

    /// About as many frames a second as wanted, in step with the screen: faster screens show every second or third of their own.
    void FindRhythm()
    {
        _frameRate = Application.TargetFrameRate;
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        var rate = mode is null || mode->refresh_rate < 30 ? 60 : mode->refresh_rate;
        // None at all for a wish far beyond the screen.
        var interval = (int)MathF.Round(rate / _frameRate, MidpointRounding.AwayFromZero);
        SDL_GL_SetSwapInterval(interval);
        // Software rendering has no screen to wait for. Otherwise the swap waits for the rest.
        _frameSeconds = _gpu.IsSoftware || interval == 0 ? 1.0 / _frameRate : interval / (double)rate - 0.002;
    }

    void ReadEvents(GameLoop loop)
    {
        SyncTyping();
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    loop.RequestQuit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                    loop.SetPaused(true);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                    loop.SetPaused(false);
                    loop.Painter.Repaint();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_SAFE_AREA_CHANGED:
                    ReadSize();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                    FindRhythm();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    loop.Painter.Repaint();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                    PointerInput.Report(PointerAction.Leave, default);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    PointerInput.Report(PointerAction.Move, ToPixels(e.motion.x, e.motion.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    PointerInput.Report(PointerAction.Down, ToPixels(e.button.x, e.button.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    PointerInput.Report(PointerAction.Up, ToPixels(e.button.x, e.button.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    PointerInput.Report(PointerAction.Scroll, new Vector2(e.wheel.x, e.wheel.y));
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                    ReadKey(e.key);
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    Keyboard.ReportText(Marshal.PtrToStringUTF8((nint)e.text.text) ?? "");
                    break;
            }
        }
    }

    static void ReadKey(SDL_KeyboardEvent pressed)
    {
        var command = (pressed.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        Key? key = pressed.key switch
        {
            SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
            SDL_Keycode.SDLK_TAB => Key.Tab,
            SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_UP => Key.Up,
            SDL_Keycode.SDLK_DOWN => Key.Down,
            SDL_Keycode.SDLK_HOME => Key.Home,
            SDL_Keycode.SDLK_END => Key.End,
            SDL_Keycode.SDLK_F12 when !pressed.repeat => Key.Tool,
            SDL_Keycode.SDLK_C when command => Key.Copy,
            SDL_Keycode.SDLK_V when command => Key.Paste,
            SDL_Keycode.SDLK_X when command => Key.Cut,
            SDL_Keycode.SDLK_A when command => Key.SelectAll,
            _ => null,
        };
        if (key is { } known) Keyboard.ReportKey(known, released: !pressed.down, shift: (pressed.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0);
        else if (LetterOf(pressed.key) is { } letter && !(command && pressed.down)) Keyboard.ReportLetter(letter, released: !pressed.down);
    }

    static char? LetterOf(SDL_Keycode key) => key switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => (char)('A' + (key - SDL_Keycode.SDLK_A)),
        // On a Turkish keyboard two keys bear an I: one types it with a dot, the other without.
        (SDL_Keycode)'ı' => 'I',
        _ => null,
    };

    /// Letters only arrive while the system is told that somebody types.
    void SyncTyping()
    {
        var wanted = Keyboard.Focus is not null;
        if (wanted == _isTyping) return;
        _isTyping = wanted;
        if (wanted) SDL_StartTextInput(_window);
        else SDL_StopTextInput(_window);
    }

    void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        SDL_Rect safe;
        SDL_GetWindowSafeArea(_window, &safe);
        var density = SDL_GetWindowPixelDensity(_window);
        Screen.Resize(width, height, new Rect(safe.x * density, height - (safe.y + safe.h) * density, safe.w * density, safe.h * density));
    }

    void OnResolutionChanged() => _resizedAt = _clock.Elapsed.TotalSeconds;

    void RepaintAfterResize()
    {
        if (_clock.Elapsed.TotalSeconds - _resizedAt < ResizeRest) return;
        _resizedAt = double.PositiveInfinity;
        Atlas.Empty();
    }

    /// From the window's own points, counted from above, to pixels counted from below.
    Vector2 ToPixels(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(_window);
        return new Vector2(x * density, Screen.Height - y * density);
    }

    /// The X server reports late, often about a window that is just being closed, and its library ends the program at any report. What matters fails in SDL as well.
    static void OutliveScreenErrors()
    {
        if (!NativeLibrary.TryLoad("libX11.so.6", out var library) || !NativeLibrary.TryGetExport(library, "XSetErrorHandler", out var set)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)set)(&Ignore);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static int Ignore(nint display, nint report) => 0;
    }

    static bool HasVariable(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));

    static void Check(bool worked)
    {
        if (!worked) throw new InvalidOperationException($"The window can't be opened: {SDL_GetError()}");
    }
}
