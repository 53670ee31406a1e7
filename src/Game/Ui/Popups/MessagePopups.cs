using System.Collections;
using Engine;
using Zodizi;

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
        if (description.LineCount < 2) description.Align = TextAlign.Center;
    }

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        usualHeight = Card.Height;
    }

    protected override void OnDialogStart()
    {
        if (showCoinUI || showStarUI) topFrame?.Show(showCoinUI, showStarUI);
    }
}

/// <summary>Asks for a text. Who opened it reads the text when the button is clicked, and closes the popup.</summary>
public sealed class InputPopupDialog : BasePopupDialog
{
    public InputField mInput { get; set; } = null!;

    public string GetInputContent() => mInput.Text;
}

/// <summary>A message that fades away by itself.</summary>
public sealed class MessageToastDialog : BaseDialog
{
    /// <summary>The seconds until it fades.</summary>
    public float waitTime { get; set; } = 1;

    /// <summary>The seconds that it takes to fade.</summary>
    public float delayTime { get; set; } = 1;

    public void InitData(string text)
    {
        var words = Object.Need<Text>("bg/text");
        words.Text = text;
        words.MakeRoomOn(Object.Need("bg").Rect!);
    }

    protected override void OnDialogStart() => Run(Steps());

    private IEnumerator Steps()
    {
        yield return Wait.Seconds(waitTime);
        Object.FadeTo(0, delayTime).Ease(Ease.Linear);
        yield return Wait.Seconds(delayTime);
        Dismiss();
    }
}

/// <summary>A toast on a layer of its own, above all popups, which keeps no touches away.</summary>
public sealed class TipToastDialog : BaseDialog
{
    private const float AfterToast = 0.1f;

    private string content = "";
    private float time;
    private bool isDark = true;

    public void InitData(string text, float delayDestroyTime)
    {
        content = text;
        time = delayDestroyTime;
    }

    public void InitData(string text, bool useDarkBg, float delayDestroyTime)
    {
        content = text;
        isDark = useDarkBg;
        time = delayDestroyTime;
    }

    protected override void OnDialogAwake() => DisableEsc();

    protected override void OnDialogStart()
    {
        ToastAnimTool2.ShowTip(Object, content, isDark, time);
        After(time + AfterToast, Dismiss);
    }
}
