/*
 * Shows the result of a small game and carries out the player's choice.
 * GlobalLittleGameOpenCommand opens the dialog with the result as its data; the mediator draws it
 * through the form and binds the buttons. An answer ends in Close, which sends the close command
 * and then runs the chosen action. When restart is set, GoOn first lets the form play the flight
 * of the tickets, and isPlaying blocks further answers until it ends.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using QVFW;
using SkiaSharp;
using Zodizi;

namespace Gloabal;

/// <summary>How a small game ended, and what the player can do next.</summary>
public sealed class GlobalLittleGameViewData
{
    public string title { get; set; } = "";

    /// <summary>Makes the popup's cat cheer.</summary>
    public bool isWon { get; set; }

    public string score { get; set; } = "";

    public string playtime { get; set; } = "";

    /// <summary>The player's tickets.</summary>
    public string gameCoin { get; set; } = "";

    /// <summary>0 shows one button, 1 a left and a right one.</summary>
    public int showMode { get; set; }

    /// <summary>Without it there is no close button.</summary>
    public Action? closeAction { get; set; }

    /// <summary>
    /// Runs for the centre button, after the tickets have flown, and for the back key unless cost
    /// is above 0 and there is a closeAction.
    /// </summary>
    public Action? confirmAction { get; set; }

    public Action? leftAction { get; set; }

    public Action? rightAction { get; set; }

    public string? centerTxt { get; set; }

    public string leftTxt { get; set; } = "";

    public string leftTipTxt { get; set; } = "";

    public string rightTxt { get; set; } = "";

    /// <summary>Going on costs tickets, which the player sees fly before the next game.</summary>
    public bool restart { get; set; }

    /// <summary>The tickets that another game costs, shown under its button. The back key then closes instead of paying.</summary>
    public int cost { get; set; }

    /// <summary>The left button leads to an advert.</summary>
    public bool leftIsAdvert { get; set; }
}

/// <summary>Sends a result as a notification, for listeners other than the result box.</summary>
public sealed class GlobalLittleGameViewDataProxy : ViewDataProxy<GlobalLittleGameViewData>
{
    public void UpdatePopuMessageViewData(GlobalLittleGameViewData shown) =>
        Show(shown, GlobalLittleGameOpenCommand.Show_GlbLittleGameMessage);
}

public sealed class GlobalLittleGameOpenCommand : LoggedCommand
{
    public const string Show_GlbLittleGameMessage = "Show_GlbLittleGameMessage";

    protected override string LogLine => "GlobalLittleGameCommand";

    protected override void Run(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(GlobalLittleGameUIForm.FormName, notification.Body);
}

public sealed class GlobalLittleGameCloseCommand : LoggedCommand
{
    protected override void Run(INotification notification) => SendInstanceCommand<CloseDialogCommand>(GlobalLittleGameUIForm.FormName);
}

public sealed class GlobalLittleGameUIForm : BaseDialog<GlobalLittleGameUIFormMediator>
{
    /// <summary>
    /// The open and close commands both go by this name, so they must keep sharing it to reach the
    /// same dialog.
    /// </summary>
    public new const string FormName = "GloabalLittleGameUIForm";

    private const float FlyTime = 1;

    private SceneObject flying = null!;
    private Text gameCoin = null!;

    /// <summary>The tickets are flying off: the player has answered.</summary>
    public bool isPlaying { get; private set; }

    public Button btnClose { get; set; } = null!;

    public Button btnConfrim { get; set; } = null!;

    public Button BtnLeft { get; set; } = null!;

    public Button BtnRight { get; set; } = null!;

    public void Show(GlobalLittleGameViewData data)
    {
        Object.Need<Text>("BG/Top/TitleText").Text = data.title;
        Object.Need("Joy").ActiveSelf = data.isWon;
        Object.Need("Grief").ActiveSelf = !data.isWon;
        string occasion = data.isWon ? "Victory" : "Defeat";
        Object.Need<Image>("BG").Source = $"Ui/{occasion}Sheet";
        Object.Need<Image>("BG/Top/ribbon").Source = $"Ui/{occasion}Ribbon";
        Object.Need<Image>("BG/Middle/panel").Source = data.isWon ? "Ui/Panel" : "Ui/DefeatPanel";
        Object.Need<Text>("BG/Top/TitleText").Outline = new SKColor(data.isWon ? 0xffa8641a : 0xff4c6580);
        var score = Object.Need<Text>("BG/Middle/layout/TitleText0");
        // An empty score hides its row, while the row of the play time stays.
        score.Object.ActiveSelf = data.score.Length > 0;
        score.Text = Line("得分：", data.score);
        Object.Need<Text>("BG/Middle/layout/TitleText1").Text = Line("用时：", data.playtime);
        gameCoin.Text = data.gameCoin;
        btnClose.Object.ActiveSelf = data.closeAction != null;
        btnConfrim.Object.ActiveSelf = data.showMode == 0;
        // A showMode other than 0 or 1 leaves all three answer buttons hidden.
        BtnLeft.Object.ActiveSelf = BtnRight.Object.ActiveSelf = data.showMode == 1;
        btnConfrim.Object.Need<Text>("Text").Text = data.centerTxt ?? "";
        BtnLeft.Object.Need<Text>("Text").Text = data.leftTxt;
        BtnLeft.Object.Need<Text>("lefttxt").Text = data.leftTipTxt;
        BtnLeft.Object.Need("video").ActiveSelf = data.leftIsAdvert;
        BtnRight.Object.Need<Text>("Text").Text = data.rightTxt;
        // The price goes on both buttons that can start another game; showMode decides which of
        // them is seen.
        ShowCost(btnConfrim, data.cost);
        ShowCost(BtnRight, data.cost);
    }

    /// <summary>Lets the price of the next game fly off the tickets, once, and then calls back.</summary>
    public void DelayClose(Action closed)
    {
        // A second call during the flight is dropped together with its callback, so one answer
        // leads to one closing.
        if (isPlaying)
        {
            return;
        }
        isPlaying = true;
        string game = Facade.GetInstance().InstanceProxy<GameTempProxy>().data!.gameId;
        // A game without a row in the list costs 0: the total stays as it is and the flying price
        // is hidden, but the callback still waits out FlyTime.
        int cost = Facade.GetInstance().InstanceProxy<GameSourceDataProxy>().datas.Find(row => row.id == game)?.cost ?? 0;
        // This changes the label alone and takes nothing from the bag. With 50 tickets and a cost
        // of 5 the label reads 45 and the flying text -5.
        gameCoin.Text = (ProxyCollection.bagProxy.GetMoney(MoneyType.Redemptionticket) - cost).ToString();
        flying.Need<Text>("GameObject/Text").Text = "-" + cost;
        flying.ActiveSelf = cost > 0;
        flying.Get<Timeline>()!.Play();
        After(FlyTime, () =>
        {
            // Cleared before the callback, because the mediator's Close returns early while
            // isPlaying is true.
            flying.ActiveSelf = isPlaying = false;
            closed();
        });
    }

    /// <summary>
    /// Show and DelayClose use these two, so this has to run before the mediator hands over its
    /// data.
    /// </summary>
    protected override void OnDialogStart()
    {
        flying = Object.Need("money/anmi");
        gameCoin = Object.Need<Text>("money/btn_money/Text");
    }

    private static void ShowCost(Button button, int cost)
    {
        button.Object.Need("cost").ActiveSelf = cost > 0;
        button.Object.Need<Text>("cost/number").Text = $"{cost}";
    }

    private static string Line(string name, string value) => $"<color=#846a5d>{name}</color><color=#955341>{value}</color>";
}

public sealed class GlobalLittleGameUIFormMediator : BaseDialogMediator<GlobalLittleGameUIForm>
{
    public const string Close_GlbLittleGameMessage = "Close_GlbLittleGameMessage";

    private GlobalLittleGameViewData viewData = new();

    /// <summary>
    /// Ties the name that Close sends to the command that closes the dialog.
    /// </summary>
    public override Dictionary<string, Type> ListCommand() => new() { [Close_GlbLittleGameMessage] = typeof(GlobalLittleGameCloseCommand) };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        InitData((GlobalLittleGameViewData)data);
        // The handlers read viewData at the press, so a later InitData changes what the buttons do
        // without binding them again.
        Bind(view.btnClose, () => Close(viewData.closeAction));
        Bind(view.btnConfrim, () => GoOn(viewData.confirmAction));
        Bind(view.BtnLeft, () => Close(viewData.leftAction));
        Bind(view.BtnRight, () => GoOn(viewData.rightAction));
    }

    public void InitData(GlobalLittleGameViewData data)
    {
        viewData = data;
        view.Show(data);
    }

    /// <summary>Goes on once the tickets for the next game have flown off.</summary>
    public void DelayClose() => view.DelayClose(() => Close(viewData.confirmAction));

    /// <summary>
    /// With a cost of 5 and a closeAction, the back key leaves; with a cost of 0, or without a
    /// closeAction, it runs confirmAction. It goes straight to Close, so no tickets fly even when
    /// restart is set.
    /// </summary>
    public override void Dismiss() => Close(viewData is { cost: > 0, closeAction: { } leave } ? leave : viewData.confirmAction);

    private void Bind(Button button, Action action) => view.AddClickEvent(button, action, SoundAudio3DEnum.Dialog_Close);

    private void GoOn(Action? action)
    {
        if (viewData.restart)
        {
            DelayClose();
        }
        else
        {
            Close(action);
        }
    }

    private void Close(Action? then)
    {
        if (view.isPlaying)
        {
            return;
        }
        // The request to close goes out before the action runs, so whatever the action opens comes
        // after it. The close command makes no use of the body it gets.
        SendCommand(Close_GlbLittleGameMessage, viewData);
        then?.Invoke();
    }
}
