using Engine;
using QVFW;

namespace Gloabal;

/// <summary>Rows of the help table; the letters stand for its numbers.</summary>
public enum HelpType
{
    None = 0,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X,
    UserDefine = 100,
}

public sealed class HelpData(int id, string titleString, string textString)
{
    public const string DefaultTitle = "说明";

    public HelpData()
        : this(0, DefaultTitle, "请输入文字")
    {
    }

    public HelpData(int id, string textString, Action? close = null)
        : this(id, DefaultTitle, textString) => CloseAction = close;

    public string m_titleString { get; set; } = titleString;

    public string m_textString { get; set; } = textString;

    public int m_id { get; set; } = id;

    /// <summary>Called after the player has closed the form.</summary>
    public Action? CloseAction { get; set; }
}

/// <summary>Shows a row of the help table, or a text that the caller brings along.</summary>
public sealed class ShowHelpCommand : LoggedCommand
{
    public const string UserDefine = "UserDefine";

    protected override void Run(INotification notification)
    {
        var data = notification.Type == UserDefine ? notification.Body as HelpData : ReadTable(notification.Body);
        if (data == null)
        {
            QVFW.Log.ShowDebugLog($"There is no help for \"{notification.Body}\"", DebugLevel.Error, GetType());
            return;
        }
        UIManager.GetInstance().ShowUIForms(nameof(HelpUIForm));
        Facade.InstanceProxy<HelpDataProxy>().UpdateHelpData(data);
    }

    private HelpData? ReadTable(object? type) =>
        type is HelpType number && Facade.InstanceProxy<HelpSourceDataProxy>().GetHelpInfoById((int)number) is { } row
            ? new HelpData(row.id, row.reward)
            : null;
}

public sealed class CloseHelpCommand : LoggedCommand
{
    protected override void Run(INotification notification) => UIManager.GetInstance().CloseUI(nameof(HelpUIForm), isDestroy: true);
}

public sealed class HelpDataProxy() : BaseDataProxy("", null)
{
    public new const string NAME = "HelpDataProxy";
    public const string ShowHelp = "ShowHelp";

    public HelpData? Help_Data => Data as HelpData;

    public void UpdateHelpData(HelpData data)
    {
        Data = data;
        SendNotification(ShowHelp, Help_Data);
    }
}

/// <summary>Holds a text to scroll through, and gets lower for a short one.</summary>
public sealed class HelpCard : Component
{
    private const float Lowest = 440;

    private float usualHeight;

    public Text heading { get; set; } = null!;

    public Text words { get; set; } = null!;

    public void Show(string title, string text)
    {
        heading.Text = title;
        words.Text = text;
        var card = Object.Rect!;
        usualHeight = usualHeight > 0 ? usualHeight : card.Height;
        card.SetHeight(usualHeight);
        Layout.Now(Object);
        float spare = Object.GetBelow<ScrollView>()!.Object.Rect!.Height - words.Object.Rect!.Height;
        card.SetHeight(MathF.Max(Lowest, usualHeight - MathF.Max(0, spare)));
    }
}

/// <summary>The rules of a screen, to scroll through.</summary>
public sealed class HelpUIForm : BaseUIForm
{
    private const string CloseButton = "btn_close";

    private readonly WinTool window = new();
    private HelpCard card = null!;
    private HelpData? helpData;

    public void ShowView(HelpData data)
    {
        helpData = data;
        WinTool.Raise(this);
        card.Show(data.m_titleString, data.m_textString);
        ReportPage(isOpen: true);
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.PopUp;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.ReverseChange;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.ImPenetrable;
        CurrentUIType.IsAnimate = true;
        card = Object.Need<HelpCard>("bg");
        // On the stack of windows, or the back key that closes the help would close the dialog below it, too.
        window.Register(this, OnSystemAction);
    }

    protected override void UnInitForm()
    {
        window.Release(this);
        ReportPage(isOpen: false);
    }

    protected override void RegisterComponent() =>
        RegisterGameObjectEvent(CloseButton, PointerKinds.Click, _ => Close(), SoundAudio3DEnum.System_ClickSound);

    protected override void RegisterMediator() => Facade.GetInstance().RegisterMediator(new HelpUIFormMediator(this));

    protected override void UnRegisterMediator() => Facade.GetInstance().RemoveMediator(HelpUIFormMediator.NAME);

    private void Close()
    {
        CloseUIForm(true);
        helpData?.CloseAction?.Invoke();
    }

    private bool OnSystemAction(int action, object? obj)
    {
        bool closes = action == (int)KVX.Broadcast.Action.Input_Escape;
        if (closes)
        {
            Close();
        }
        return closes;
    }

    private void ReportPage(bool isOpen) => ResqusetTool.Instance.RequestOpenPage(nameof(HelpUIForm) + (helpData?.m_id ?? 0), isOpen);
}

public sealed class HelpUIFormMediator(HelpUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "HelpUIFormMediator";

    public HelpUIForm Help_UIForm => (HelpUIForm)ViewComponent!;

    public override IList<string> ListNotificationInterests() => [HelpDataProxy.ShowHelp];

    public override void HandleNotification(INotification notification) => Help_UIForm.ShowView((HelpData)notification.Body!);
}
