using System.Collections;
using System.Numerics;
using Engine;

/// <summary>
/// Translates the words of a cat before the player's eyes: a cursor runs along each line, wipes out the cat's language and leaves
/// the translation. Belongs on a dialog with the speech frame "Prefabs/Common/CatWordPanel", anew for each saying; set the words
/// before the first tick. The looping sound is the dialog's to stop.
/// </summary>
public sealed partial class TranslateEffect : Component
{
    private const float TIME = 1.8f;
    private const int ShortLine = 15;
    private const float TimePerLetter = TIME / (ShortLine + 1);

    private SceneObject frame = null!;
    private SceneObject cursor = null!;
    private Window foreignLine = null!;
    private Window foreignRest = null!;
    private Window translatedLine = null!;
    private Window translatedBefore = null!;
    private Vector2 border;
    private CallTranslateEnd? ended;

    public delegate void CallTranslateEnd();

    [NotASetting]
    public string ForeignWords { private get; set; } = "";

    [NotASetting]
    public string TranslateWords { private get; set; } = "";

    /// <summary>Whether the player owns a translator. Without one the cat's language stays, and the end is not reported.</summary>
    [NotASetting]
    public bool NeedTranslate { private get; set; }

    private Vector2 Size => frame.Rect!.Size;

    public void SetOnTranslateEnd(CallTranslateEnd callback) => ended = callback;

    protected override void Created()
    {
        frame = Object.Find("CatWordPanel/CatWord")!;
        cursor = frame.Find("Viewport_Translate_Move/cursor")!;
        foreignLine = new Window(frame.Find("Viewport_Foreign_Move")!);
        foreignRest = new Window(frame.Find("Viewport_Foreign_Line")!);
        translatedLine = new Window(frame.Find("Viewport_Translate_Move/Viewport_Translate_Move")!);
        translatedBefore = new Window(frame.Find("Viewport_Translate_Line")!);
        cursor.ActiveSelf = false;
    }

    protected override void Started()
    {
        FitFrame();
        Open(foreignLine, 0, 0, Size.X, Size.Y);
        foreach (var window in (Window[])[foreignRest, translatedLine, translatedBefore])
            Open(window, 0, 0, 0, 0);
        if (!NeedTranslate)
            return;

        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_Tanslate, isPlayOneAtSametime: true, loop: true);
        Run(ShowSentence());
    }

    /// <summary>Narrows the frame around a short saying and heightens it for a long one.</summary>
    private void FitFrame()
    {
        var text = foreignLine.Text;
        border = Size - text.Object.Rect!.Size;
        float room = Size.X - border.X;
        text.Text = ForeignWords;

        var needed = text.Measure(room);
        if (NeedTranslate)
        {
            text.Text = TranslateWords;
            needed = Vector2.Max(needed, text.Measure(room));
        }

        needed = new Vector2(MathF.Ceiling(needed.X) + 1, MathF.Ceiling(needed.Y) + 1);
        frame.Rect!.SetSize(new Vector2(needed.X + border.X, MathF.Max(Size.Y, needed.Y + border.Y)));

        // One line stands in the middle of the frame's height.
        border.Y = Size.Y - needed.Y;
        foreignLine.Say(ForeignWords, needed);
        foreignRest.Say(ForeignWords, needed);
        translatedLine.Say(TranslateWords, needed);
        translatedBefore.Say(TranslateWords, needed);
    }

    private IEnumerator ShowSentence()
    {
        var lines = translatedLine.Text.Layout;
        float time = lines.LineCount == 1 && lines.Length <= ShortLine ? TimePerLetter * lines.Length : TIME;
        cursor.ActiveSelf = true;
        for (int i = 0; i < lines.LineCount; i++)
        {
            var (width, top, height) = lines.Line(i);
            bool isLast = i == lines.LineCount - 1;
            float above = i == 0 ? 0 : border.Y / 2 + top;
            float below = isLast ? Size.Y : border.Y / 2 + top + height;

            // The last line ends where its text does.
            float end = isLast ? border.X / 2 + width : Size.X;
            Open(foreignRest, 0, below, Size.X, Size.Y);
            Open(translatedBefore, 0, 0, Size.X, above);
            cursor.Rect!.SetHeight(height);
            cursor.Rect.Offset = new Vector2(0, -border.Y / 2 - top - height / 2);

            var way = ShowFromLeftToRight(above, below, end, time * end / Size.X);
            yield return Wait.While(() => way.IsRunning);
        }

        cursor.ActiveSelf = false;
        Open(foreignLine, 0, 0, 0, 0);
        Open(translatedLine, 0, 0, 0, 0);
        Open(translatedBefore, 0, 0, Size.X, Size.Y);
        ended?.Invoke();
    }

    /// <summary>Moves the cursor along a line. The translation is seen behind it, the cat's language before it.</summary>
    private Tween ShowFromLeftToRight(float above, float below, float end, float time) => World.Tweens.Value(0, end, time, at =>
    {
        Open(foreignLine, at, above, Size.X, below);
        Open(translatedLine, 0, above, at, below);
        cursor.Rect!.Offset = cursor.Rect.Offset with { X = at };
    }, Object).Ease(Ease.Linear);

    /// <summary>Shows a part of a text, counted from the frame's upper left corner.</summary>
    private void Open(Window window, float left, float top, float right, float bottom) =>
        window.Open(Size, border / 2, left, top, right, bottom);

    /// <summary>A text that is seen through a part of the frame only.</summary>
    private sealed class Window(SceneObject view)
    {
        public Text Text { get; } = view.Find("content")!.Get<Text>()!;

        public void Say(string words, Vector2 size)
        {
            Text.Text = words;
            var rect = Text.Object.Rect!;
            rect.SetAnchors(new Vector2(0, 1), new Vector2(0, 1));
            rect.Pivot = new Vector2(0, 1);
            rect.SetSize(size);
        }

        public void Open(Vector2 frame, Vector2 textAt, float left, float top, float right, float bottom)
        {
            view.ActiveSelf = right > left && bottom > top;
            view.Rect!.Stretch(left, top, frame.X - right, frame.Y - bottom);
            Text.Object.Rect!.Offset = new Vector2(textAt.X - left, top - textAt.Y);
        }
    }
}
