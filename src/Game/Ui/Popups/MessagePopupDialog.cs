using Engine;

namespace Review;

/// <summary>A message whose card grows with its text.</summary>
public sealed class MessagePopupDialog : BasePopupDialog
{
    private float usualHeight;

    /// <summary>The card.</summary>
    public Image dlgFrame { get; set; } = null!;

    public Purse? topFrame { get; set; }

    /// <summary>Shows above the message how much the player has earned.</summary>
    public bool showCoinUI { get; set; }

    /// <summary>Shows above the message how many stars the player has.</summary>
    public bool showStarUI { get; set; }

    private Rect Card => dlgFrame.Object.Rect!;

    public override void SetMessage(string text, TextAlign align)
    {
        base.SetMessage(text, align);
        Card.SetHeight(usualHeight);
        description.MakeRoomOn(Card);
    }

    /// <summary>Shows a text whose lines begin at the left; one of a single line stands in the middle.</summary>
    public void SetMessageWithContentFilter(string text)
    {
        SetMessage(text, TextAlign.Left);
        if (description.LineCount < 2)
            description.Align = TextAlign.Center;
    }

    /// <summary>For a question whose yes can't be taken back: the cat is worried, and the bright button is the other one.</summary>
    public void WarnOfLoss()
    {
        Smile(false);
        SwapColours();
    }

    /// <summary>Shows on the cat's face, for whoever can't read, whether the message is good news or a harmless question.</summary>
    public void Smile(bool isGlad) => dlgFrame.Object.Need<Image>("cat").Source = isGlad ? "Cat/1" : "House/worried";

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        usualHeight = Card.Height;
    }

    protected override void OnDialogStart()
    {
        if (showCoinUI || showStarUI)
            topFrame?.Show(showCoinUI, showStarUI);
    }
}
