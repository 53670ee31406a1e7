using System.Numerics;
using Engine;

/// <summary>A visitor's speech bubble. It is as wide as its text, which wraps when it is too wide.</summary>
public sealed class BubbleText : SpeechBubble
{
    private static readonly PerWorld<float> perCharShowTime = new(() => LetterTime);

    private Action? okAct, clickDestroyAct;

    /// <summary>The seconds that typing a letter takes, in all such bubbles.</summary>
    public static float PerCharShowTime
    {
        get => perCharShowTime.Value;
        set => perCharShowTime.Value = value;
    }

    public float MinWidth { get; set; } = 500;

    /// <summary>The width at which a text wraps.</summary>
    public float MaxWidth { get; set; } = 920;

    public float MinHeight { get; set; } = 140;

    public float offsetXLeft { get; set; } = 56;

    public float offsetYTop { get; set; } = -40;

    public float offsetY { get; set; } = 85;

    public float offsetWidth { get; set; } = 50;

    public Button? okButton { get; set; }

    protected override float LetterTimeNow => PerCharShowTime;

    /// <summary>Seconds until a text has been typed.</summary>
    public static float GetShowTime(string text) => (PerCharShowTime * text.Length) + BubbleAniamteTime;

    /// <param name="showNext">Whether to show the mark that more text follows.</param>
    /// <param name="OKAction">What the bubble's button does; null for no button.</param>
    /// <param name="clickDestroyAction">Runs when a tap on the bubble closes it; null when taps don't.</param>
    public void SetText(string? textString, bool textAnimate, bool showNext, Action? OKAction, Action? clickDestroyAction)
    {
        if (string.IsNullOrEmpty(textString))
            return;

        Begin(textString, showNext);
        okAct = OKAction;
        clickDestroyAct = clickDestroyAction;
        if (clickDestroyAction == null)
            Object.Find("Panel")?.ActiveSelf = false;

        MakeRoom(Common.StringRemoveTag(textString)!, showNext);
        ShowText(textString, textAnimate, ShowBubbleAnimate());
    }

    /// <returns>The length of the animation in seconds.</returns>
    public float ShowBubbleAnimate()
    {
        GrowIn(Vector2.Zero, new Vector2(0, -Way));
        return BubbleAniamteTime;
    }

    public override void ShowNext()
    {
        base.ShowNext();
        if (isShowNext)
            continueImage?.Find("img")?.MoveYTo(4, 0.4f).Ease(Ease.OutQuad).Loop(mode: LoopMode.PingPong);
    }

    public void ShowOKButton()
    {
        if (okAct is not { } confirmed || okButton is not { } button)
            return;

        button.Object.ActiveSelf = true;
        button.AddClickMethod(confirmed);
        var size = button.Object.LocalScale;
        button.Object.ScaleTo(size, BubbleAniamteTime).From(size with { X = Smallest, Y = Smallest }).Ease(Ease.OutBack);
    }

    protected override void Completed()
    {
        ShowNext();
        ShowOKButton();
    }

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTap;

    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= OnTap;

    private void MakeRoom(string text, bool showNext)
    {
        var measure = Measure;
        measure.Text = text;
        float width = measure.PreferredWidth;
        bool wraps = width > MaxWidth;
        Fit(measure.Object, width: !wraps, height: wraps);
        Fit(textShow.Object, width: !wraps, height: wraps);
        measure.Object.Rect!.Offset = new Vector2(offsetXLeft, offsetYTop);
        if (wraps)
        {
            measure.Object.Rect!.SetWidth(MaxWidth - offsetXLeft + (showNext ? 10 : 30));
            textShow.Object.Rect!.SetWidth(measure.Object.Rect.Width);
            Frame.SetSize(new Vector2(MaxWidth + offsetWidth, measure.PreferredHeight + offsetY));
        }
        else
        {
            Frame.SetSize(new Vector2(MathF.Max(width + offsetXLeft + offsetWidth, MinWidth), MinHeight));
        }
    }

    private void OnTap(Vector2 screenPosition)
    {
        if (clickDestroyAct is not { } closed || !isAllShow || !GameUtility.IsClicked(new Vector3(screenPosition, 0), Object.Find("Panel")))
            return;

        closed();
        Object.Destroy();
    }
}
