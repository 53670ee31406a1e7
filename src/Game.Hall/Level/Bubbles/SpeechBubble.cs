using System.Collections;
using System.Numerics;
using Engine;

/// <summary>A speech bubble that grows to the size of its text and then types it. Each text gets a new bubble.</summary>
public abstract class SpeechBubble : Component
{
    public const float BubbleAniamteTime = 0.5f;
    protected const float LetterTime = 0.05f;
    protected const float Way = 60, Smallest = 0.01f;
    private const float ReadingASign = 0.25f, ShortestReading = 3;

    private Routine? typing;

    /// <summary>The visible text. Beside it is a hidden copy of the whole text, which gives the bubble its size.</summary>
    public Text textShow { get; set; } = null!;

    public string showString { get; protected set; } = "";

    public bool isShowNext { get; protected set; }

    public bool isAllShow { get; protected set; }

    protected SceneObject? continueImage { get; private set; }

    protected Rect Frame => Object.Need("Text").Rect!;

    protected Text Measure => Object.Need<Text>("Text/TextChild");

    public bool IsShowAll() => isAllShow;

    /// <summary>Seconds from the beginning of a text until a slow reader has read it. Reading begins while it is still typed.</summary>
    public static float GetReadTime(string text) => MathF.Max(text.Length * ReadingASign, ShortestReading) + BubbleAniamteTime;

    /// <summary>Shows the mark that more text follows.</summary>
    public virtual void ShowNext()
    {
        if (isShowNext)
            continueImage?.ActiveSelf = true;
    }

    /// <param name="time">Seconds before the first letter.</param>
    public void ShowText(string text, bool animate, float time)
    {
        if (animate)
            typing = Run(ShowText(Common.GetColorString(text), time));
        else
            Finish(text);
    }

    public IEnumerator ShowText(List<string> pieces, float time)
    {
        // The whole text is laid out first. Where a line breaks depends on what follows, so the words of a growing text would jump.
        textShow.VisibleCharacters = 0;
        textShow.Text = string.Concat(pieces);
        yield return Wait.Seconds(time);
        for (int i = 0; i < pieces.Count; i++)
        {
            textShow.VisibleCharacters++;
            yield return Wait.Seconds(LetterTimeNow);
        }

        Finish(textShow.Text);
    }

    protected virtual float LetterTimeNow => LetterTime;

    protected virtual void Completed() => ShowNext();

    protected void StopTyping() => typing?.Stop();

    /// <summary>Sets the text, and hides the mark until the text is typed.</summary>
    protected void Begin(string text, bool showNext)
    {
        showString = text;
        isShowNext = showNext;
        isAllShow = false;
        continueImage = Object.Find("Text/continue");
        continueImage?.ActiveSelf = false;
    }

    protected void Finish(string text)
    {
        textShow.Text = text;
        textShow.VisibleCharacters = int.MaxValue;
        isAllShow = true;
        Completed();
    }

    /// <param name="from">The first position, relative to the bubble's place.</param>
    /// <param name="to">The last position, relative to the bubble's place.</param>
    protected void GrowIn(Vector2 from, Vector2 to)
    {
        var place = Object.LocalPosition;
        var size = Object.LocalScale;
        Object.GetOrAdd<Group>().Alpha = 0;
        Object.FadeTo(1, BubbleAniamteTime).Ease(Ease.OutBack);
        Object.LocalScale = size with { X = Smallest, Y = Smallest };
        Object.ScaleTo(size, BubbleAniamteTime).Ease(Ease.OutBack);
        Object.LocalPosition = place + new Vector3(from, 0);
        Object.SlideLocalTo(new Vector2(place.X, place.Y) + to, BubbleAniamteTime).Ease(Ease.OutBack);
    }

    protected static void Fit(SceneObject text, bool width, bool height)
    {
        var fit = text.GetOrAdd<FitContent>();
        fit.Width = width;
        fit.Height = height;
        text.Get<Text>()!.Wrap = !width;
    }
}
