/*
 * Shows a question as a small window that SDL opens and Skia paints, and reports the player's
 * choice as a number. Show starts SDL's video, lets the constructor wrap the text and size the
 * window, tries a first Draw and then stays in Ask until an answer comes. Layout is reckoned in
 * unscaled units. Draw multiplies them by the display's scale, and AnswerAt divides mouse
 * positions by it, so both can share PlaceOf. The answer under the mouse is kept between events,
 * and each motion paints the whole picture again.
 */
using System.Text;
using Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>
/// A small window with a text and its answers, in the game's colours. It needs neither OpenGL nor the game's content, and runs in a process
/// of its own, so it also speaks for a game that has crashed.
/// </summary>
internal sealed unsafe class BoxWindow : IDisposable
{
    /// <summary>The first argument of a program that is to show a box. Title, text and answers follow.</summary>
    public const string Call = "--box";

    /// <summary>The exit code where no window could be opened. The others are the numbers of the answers.</summary>
    public const int NotShown = 9;

    /// <summary>
    /// Sizes are in units before scaling. The text gets 620 - 3 * 32 - 96 = 428 of them, from 160
    /// to 588.
    /// </summary>
    private const int Width = 620;
    private const int Edge = 32;
    private const int IconSize = 96;
    /// <summary>
    /// Three answers fit side by side, with left edges at 418, 230 and 42. A fourth would begin at
    /// -146, outside the window.
    /// </summary>
    private const int ButtonWidth = 170, ButtonHeight = 56, ButtonGap = 18;
    private const int FontSize = 23, LineHeight = 34;
    private const string NeverFirst = "，。！？：；、）》”,.!?:;)";

    private static readonly SKColor ground = new(0xfffbe6c8), card = new(0xfffff6e6), border = new(0xffc98d5e), ink = new(0xff6e4226);
    private static readonly SKColor orange = new(0xfff9b04a), orangeEdge = new(0xffa9601f), cream = new(0xfffff6e6);

    private readonly SDL_Window* window;
    /// <summary>
    /// Made before the constructor's body runs, as Wrap measures with it there.
    /// </summary>
    private readonly SKFont font = new(Fonts.Main, FontSize) { Edging = SKFontEdging.Antialias, Subpixel = true };
    private readonly string[] answers;
    private readonly List<string> lines;
    private readonly float scale;
    private readonly int height;
    /// <summary>
    /// The number of the answer under the mouse, or -1 for none. Ask sets it, and Draw shows that
    /// answer a little larger.
    /// </summary>
    private int under = -1;

    private BoxWindow(string title, string text, string[] answers)
    {
        this.answers = answers;
        // The order counts: the lines decide the height, and the height decides the window. Two
        // lines take 68, less than the icon's 96, so the height is 248. Three take 102, which
        // makes it 254.
        lines = Wrap(text, Width - (3 * Edge) - IconSize);
        height = (3 * Edge) + Math.Max(IconSize, lines.Count * LineHeight) + ButtonHeight;

        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            // There the picture needs no graphics driver, which may be what is missing.
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        }

        // SDL reports 0 where it can't tell the scale, and 1 is used then.
        scale = Math.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        window = SDL_CreateWindow(title, (int)(Width * scale), (int)(height * scale), SDL_WindowFlags.SDL_WINDOW_ALWAYS_ON_TOP);
    }

    /// <summary>Waits until the player has answered.</summary>
    /// <returns>The number of the answer. Escape, Enter and the close button stand for the first.</returns>
    public static int Show(string title, string text, string[] answers)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            return NotShown;

        using var box = new BoxWindow(title, text, answers);
        // The first Draw also tests whether the window can be painted at all. If not, the caller
        // hears so instead of waiting at an empty window.
        return box.window == null || !box.Draw() ? NotShown : box.Ask();
    }

    public void Dispose()
    {
        font.Dispose();
        // Null where SDL could open no window. Show disposes of the box in that case, too.
        if (window != null)
            SDL_DestroyWindow(window);
    }

    private int Ask()
    {
        SDL_Event happening;
        // Sleeps until something happens. False means that waiting itself failed, which ends in
        // NotShown.
        while (SDL_WaitEvent(&happening))
        {
            switch (happening.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    return 0;
                // The check for repeats holds for all three keys, so a key held down since before
                // the box opened doesn't answer it.
                case SDL_EventType.SDL_EVENT_KEY_DOWN when happening.key.key
                    is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER && !happening.key.repeat:
                    return 0;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    under = AnswerAt(happening.motion.x, happening.motion.y);
                    Draw();
                    break;
                // Any mouse button answers when it is let go. Outside the answers AnswerAt gives
                // -1, the case doesn't match and the box stays.
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when AnswerAt(happening.button.x, happening.button.y) is >= 0 and var answer:
                    return answer;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    Draw();
                    break;
            }
        }

        return NotShown;
    }

    /// <summary>
    /// Gives -1 where no answer lies under the point.
    /// </summary>
    private int AnswerAt(float x, float y) =>
        Array.FindIndex([.. Enumerable.Range(0, answers.Length)], answer => PlaceOf(answer).Contains(x / scale, y / scale));

    /// <summary>The first answer stands at the right, where one looks last.</summary>
    private SKRect PlaceOf(int answer) => SKRect.Create(
        Width - Edge - ButtonWidth - (answer * (ButtonWidth + ButtonGap)), height - Edge - ButtonHeight, ButtonWidth, ButtonHeight);

    private bool Draw()
    {
        // Asked for anew at each drawing, as SDL may replace the surface when the window changes.
        var screen = SDL_GetWindowSurface(window);
        if (screen == null)
            return false;

        // Skia paints into a bitmap of its own, and the blit turns that into whatever format the
        // window's surface has.
        using var picture = new SKBitmap(new SKImageInfo(screen->w, screen->h, SKColorType.Bgra8888, SKAlphaType.Premul));
        // The canvas is closed before the pixels are read below, so that everything drawn has
        // reached them.
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Scale(scale);
            Draw(canvas);
        }

        // This surface borrows the bitmap's memory, so it must be destroyed before the bitmap is.
        // SDL names the format by the 32-bit number and Skia by the order of bytes. On a
        // little-endian machine both mean the same.
        var drawn = SDL_CreateSurfaceFrom(
            picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        bool isDone = SDL_BlitSurface(drawn, null, screen, null) && SDL_UpdateWindowSurface(window);
        SDL_DestroySurface(drawn);
        return isDone;
    }

    private void Draw(SKCanvas canvas)
    {
        const float Round = 18;
        canvas.Clear(ground);
        using var paint = new SKPaint { IsAntialias = true };
        // With three lines the sheet reaches from 16 to 150, and the answers begin at 166.
        var sheet = SKRect.Create(Edge / 2f, Edge / 2f, Width - Edge, height - (2 * Edge) - ButtonHeight);
        Fill(canvas, paint, sheet, Round, card, border);
        using var stored = typeof(BoxWindow).Assembly.GetManifestResourceStream("CatCafe.ico");
        using var icon = SKImage.FromEncodedData(stored);
        // A picture that can't be decoded is left out, and the text keeps its place.
        if (icon != null)
            canvas.DrawImage(icon, SKRect.Create(Edge, Edge, IconSize, IconSize), new SKSamplingOptions(SKCubicResampler.Mitchell));

        paint.Color = ink;
        // Fewer than three lines are centred beside the icon. One line gives 32 + (96 - 34) / 2 =
        // 63. From three lines on, the text begins at 32 and the window grows instead.
        float top = Edge + Math.Max(0, (IconSize - (lines.Count * LineHeight)) / 2f);
        for (int i = 0; i < lines.Count; i++)
            canvas.DrawText(lines[i], IconSize + (2 * Edge), top + (i * LineHeight) + FontSize, SKTextAlign.Left, font, paint);

        for (int i = 0; i < answers.Length; i++)
        {
            var place = PlaceOf(i);
            // Only this copy grows. AnswerAt still uses the plain place, so the edge that reacts
            // doesn't move with the picture.
            if (i == under)
                place.Inflate(3, 2);

            Fill(canvas, paint, place, Round, i == 0 ? orange : cream, i == 0 ? orangeEdge : border);
            paint.Color = ink;
            // Text is placed by its baseline, so 23 * 0.36, about 8 units below the middle, makes
            // the letters look centred.
            canvas.DrawText(answers[i], place.MidX, place.MidY + (FontSize * 0.36f), SKTextAlign.Center, font, paint);
        }
    }

    /// <summary>
    /// Leaves the paint with the colour of the line, so callers set the ink again before they
    /// write. The style goes back to filling, as text would otherwise be drawn as outlines.
    /// </summary>
    private static void Fill(SKCanvas canvas, SKPaint paint, SKRect place, float round, SKColor inside, SKColor line)
    {
        paint.Style = SKPaintStyle.Fill;
        paint.Color = inside;
        canvas.DrawRoundRect(place, round, round, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 3;
        paint.Color = line;
        canvas.DrawRoundRect(place, round, round, paint);
        paint.Style = SKPaintStyle.Fill;
    }

    /// <summary>Chinese may break after any character, and so may a long path. A mark may stand a little over the edge.</summary>
    private List<string> Wrap(string text, float width)
    {
        var wrapped = new List<string>();
        foreach (string paragraph in text.Split('\n'))
        {
            // An empty paragraph still adds an empty line. Going by runes keeps characters of two
            // UTF-16 units whole.
            string line = "";
            foreach (var character in paragraph.EnumerateRunes())
            {
                string longer = line + character;
                // The width must hold at least one character, as the last one of the line is read
                // below. Marks in NeverFirst stay on the full line, and the next other character
                // starts a new one.
                if (font.MeasureText(longer) > width && !NeverFirst.Contains(character.ToString()))
                {
                    int space = line.LastIndexOf(' ');
                    bool isInWord = char.IsAsciiLetter(line[^1]) && character.IsAscii && Rune.IsLetter(character);
                    // A word moves down whole only if its space lies in the second half of the
                    // line. "The game needs a lib" has 20 characters and its last space at 16, so
                    // before an "r" it becomes "The game needs a" and "libr". A long path without
                    // such a space is cut where it is full.
                    bool breaksWord = isInWord && space > line.Length / 2;
                    wrapped.Add(breaksWord ? line[..space] : line);
                    longer = (breaksWord ? line[(space + 1)..] : "") + character;
                }

                line = longer;
            }

            wrapped.Add(line);
        }

        return wrapped;
    }
}
