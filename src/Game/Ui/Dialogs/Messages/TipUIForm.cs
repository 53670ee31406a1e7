/*
 * Draws a tip in one of two layouts and has it close by itself. TipUIFormMediator receives ShowTip
 * and passes the body to ShowView, which picks layout, background and text colour. InitForm must
 * have found both layouts before that, and the form registers and removes its mediator itself.
 */
using Engine;
using QVFW;
using SkiaSharp;

namespace Gloabal;

/// <summary>Shows notices over everything and lets all touches through.</summary>
public sealed class TipUIForm : BaseUIForm
{
    /// <summary>More characters than these would be too small to read in one line.</summary>
    private const int LongestLine = 26;

    private SceneObject multiLine = null!;
    private SceneObject singleLine = null!;

    public string darkBg { get; set; } = "";

    public string lightBg { get; set; } = "";

    public SKColor clDark { get; set; } = new(120, 97, 97);

    public SKColor clLight { get; set; } = SKColors.White;

    public void ShowView(TipData data)
    {
        AutoCloseUIForms(data.m_showTime);
        // A single-line tip falls back to the multi-line layout when it is too long: 26 characters
        // still pass, 27 don't. A tip that asks for MultiLine gets it at any length.
        bool isSingle = data.m_line == LineEnum.SingleLine && data.m_textString.Length <= LongestLine;
        singleLine.ActiveSelf = isSingle;
        multiLine.ActiveSelf = !isSingle;
        var shown = isSingle ? singleLine : multiLine;
        bool isLight = data.m_bgColor == BgColorEnum.Light;
        shown.Get<Image>()!.Source = isLight ? lightBg : darkBg;

        var text = shown.FindDeep("DescriptionText")!.Get<Text>()!;
        text.Text = data.m_textString;
        // The colours go by the text: a light background takes the dark tint, and a dark one the
        // light tint.
        text.Tint = isLight ? clDark : clLight;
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
    /// The body must be a TipData: another type fails in the cast, and null fails in ShowView.
    /// </summary>
    public override void HandleNotification(INotification notification) => Tip_UIForm.ShowView((TipData)notification.Body!);
}
