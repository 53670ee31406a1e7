/*
 * Shows short notices on a form that closes itself after a set time. ShowTipCommand opens the form
 * and gives the TipData to TipDataProxy, which stores it and sends ShowTip. TipUIFormMediator
 * hears that notification and passes the data to the form's ShowView, which picks the box,
 * background and text colour.
 */
using Engine;
using QVFW;
using SkiaSharp;

namespace Gloabal;

public enum BgColorEnum
{
    Dark = 1,
    Light = 2,
}

public enum LineEnum
{
    MultiLine = 1,
    SingleLine = 2,
}

/// <summary>A notice that goes by itself.</summary>
public sealed class TipData(string textString, BgColorEnum color, LineEnum line, float showTime = 1)
{
    public TipData()
        : this(new string('\uFFFD', 10), BgColorEnum.Dark, LineEnum.SingleLine)
    {
    }

    public string m_textString { get; set; } = textString;

    public BgColorEnum m_bgColor { get; set; } = color;

    public LineEnum m_line { get; set; } = line;

    /// <summary>In seconds.</summary>
    public float m_showTime { get; set; } = showTime;
}

public sealed class ShowTipCommand : LoggedCommand
{
    private const float Seconds = 2;

    /// <summary>
    /// The single line is only a wish: ShowView moves a text that is too long to the box for
    /// several lines.
    /// </summary>
    public static void Show(string text) => global::Facade.GetInstance().SendInstanceCommand<ShowTipCommand>(
        TipDataProxy.ShowTip, new TipData(text, BgColorEnum.Light, LineEnum.SingleLine, Seconds));

    protected override void Run(INotification notification)
    {
        if (notification.Body is not TipData data)
        {
            QVFW.Log.ShowDebugLog("A tip needs its data", DebugLevel.Error, GetType());
            return;
        }
        // The form comes before the data, because it registers the mediator that listens for
        // ShowTip. Sent earlier, the first notice would find no listener.
        UIManager.GetInstance().ShowUIForms(nameof(TipUIForm));
        Facade.InstanceProxy<TipDataProxy>().UpdateTipData(data);
    }
}

public sealed class TipDataProxy() : BaseDataProxy("", null)
{
    public new const string NAME = "TipDataProxy";
    public const string ShowTip = "ShowTip";

    public TipData? Tip_Data => Data as TipData;

    /// <summary>
    /// Notifies on each call without comparing, so the same text can be shown twice in a row.
    /// </summary>
    public void UpdateTipData(TipData data)
    {
        Data = data;
        SendNotification(ShowTip, Tip_Data);
    }
}

/// <summary>Shows notices over everything and lets all touches through.</summary>
public sealed class TipUIForm : BaseUIForm
{
    /// <summary>More characters than these would be too small to read in one line.</summary>
    private const int LongestLine = 26;

    /// <summary>
    /// Both boxes are found in InitForm, which has to run before ShowView.
    /// </summary>
    private SceneObject multiLine = null!;
    private SceneObject singleLine = null!;

    public string darkBg { get; set; } = "";

    public string lightBg { get; set; } = "";

    /// <summary>
    /// Colours the text on the light background; clLight belongs to the dark one.
    /// </summary>
    public SKColor clDark { get; set; } = new(120, 97, 97);

    public SKColor clLight { get; set; } = SKColors.White;

    public void ShowView(TipData data)
    {
        AutoCloseUIForms(data.m_showTime);
        // A text of 26 characters may stay in one line, while one of 27 takes the other box
        // whatever was asked for. A short text marked MultiLine keeps the box for several lines.
        bool isSingle = data.m_line == LineEnum.SingleLine && data.m_textString.Length <= LongestLine;
        (singleLine.ActiveSelf, multiLine.ActiveSelf) = (isSingle, !isSingle);
        var shown = isSingle ? singleLine : multiLine;
        bool isLight = data.m_bgColor == BgColorEnum.Light;
        shown.Get<Image>()!.Source = isLight ? lightBg : darkBg;
        var text = shown.FindDeep("DescriptionText")!.Get<Text>()!;
        (text.Text, text.Tint) = (data.m_textString, isLight ? clDark : clLight);
        // Comes after the text is set, so that the layout reckons with its new size.
        Layout.Now(shown);
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        CurrentUIType.IsAnimate = true;
        multiLine = Object.FindDeep("MultiLine")!;
        singleLine = Object.FindDeep("SingleLine")!;
    }

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new TipUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(TipUIFormMediator.NAME);
}

public sealed class TipUIFormMediator(TipUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "TipUIFormMediator";

    public TipUIForm Tip_UIForm => (TipUIForm)ViewComponent!;

    public override IList<string> ListNotificationInterests() => [TipDataProxy.ShowTip];

    /// <summary>
    /// The cast relies on ShowTip being the only notification listed above, and on UpdateTipData
    /// sending it with a TipData as its body. Another interest added there would need its own
    /// branch here.
    /// </summary>
    public override void HandleNotification(INotification notification) => Tip_UIForm.ShowView((TipData)notification.Body!);
}
