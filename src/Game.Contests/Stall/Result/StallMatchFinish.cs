/*
 * Carries a duel from the board's report to its result page and, after a win, on into the rival's
 * stall. FinishLevelCommand settles the duel and opens the form after a delay; the form brings the
 * data proxy and the mediator, so only then can the result be stored. The proxy announces it with
 * COMMAND_FinishLevel, and the mediator keeps it and has the form draw it. Confirming closes the
 * form and runs the mediator's handler.
 */
using System.Collections;
using Engine;
using LevelScene;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>
/// One object travels from the command through the proxy to the mediator, which lowers the rival's
/// income in it after a win.
/// </summary>
public class StallMatchFinishData
{
    public long gold; // taken from the rival; paid for a win only
    public FinishLevelState finishLevelState;
    public StallPlayerInfo playerInfo = new(); // the rival
    public StallPlayerInfo userInfo = new();
}

public sealed class StallMatchFinishDataProxy() : BaseDataProxy(NAME, new StallMatchFinishData())
{
    public new const string NAME = nameof(StallMatchFinishDataProxy);

    public StallMatchFinishData? StallMatchFinish_Data => Data as StallMatchFinishData;

    /// <summary>
    /// Data is set before the notification goes out, so a receiver that reads the proxy finds the
    /// new result there.
    /// </summary>
    public void UpdateStallMatchFinishData(StallMatchFinishData data)
    {
        Data = data;
        SendNotification(COMMAND_FinishLevel, data);
    }
}

/// <summary>Settles a duel when the board reports its end, and shows the result over the tower.</summary>
public sealed class FinishLevelCommand : LevelCommand
{
    /// <summary>
    /// Stands in for the board's score when COMMAND_CheatFinishLevel ends the duel; that case is a
    /// win and doesn't read the notification's body.
    /// </summary>
    private const int CheatedScore = 100_000_000;

    public static Picture? LoadSprite(string name) => LevelScene.FinishLevelCommand.LoadSprite(name);

    public void DoDavo3VSomethingAfter() => SendCommand(COMMAND_QuiteLevel);

    protected override void Run(INotification notification)
    {
        LevelScene.QuiteLevelCommand.WakeFormsBeneath(onEdge: true);
        var duel = LevelProxies.Need<StallMatchPlayDataProxy>().StallMatchPlay_Data!;
        var report = notification.Type == COMMAND_CheatFinishLevel
            ? new LevelScene.FinishLevelCommand.PlayGameScore { state = FinishLevelState.Win, score = CheatedScore }
            : (LevelScene.FinishLevelCommand.PlayGameScore)notification.Body!;
        // A score above the range of an int is cut to 2,147,483,647 here, while Win below receives
        // it in full.
        duel.userInfo.score = (int)Math.Min(report.score, int.MaxValue);
        bool isWon = report.state == FinishLevelState.Win;
        // Only a win is settled. The board's keeper supplies the settlement if there is one;
        // otherwise it is built from the duel's data.
        if (isWon)
        {
            (PlayLevelCommand.Board?.Get<DuelKeeper>()?.Settlement ?? new DuelSettlement(duel)).Win(report.score);
        }
        // Runs for a win and a loss alike, and after the settlement.
        StallMatchDataArchiveProxy.Instance.Stake(0);
        LevelProxies.Find<PlayLevelServerDataProxy>()?.UpdateServerDataIsFinishLevel(isWon ? 1 : 0);
        // Gold is filled in for a loss too, but the form writes it and the mediator subtracts it
        // only for a win.
        var result = new StallMatchFinishData
        {
            gold = duel.userInfo.income, finishLevelState = report.state, playerInfo = duel.playerInfo, userInfo = duel.userInfo,
        };
        Forms.GetForm(LevelScene.ProConst.UIForm.PLAYLEVEL_FROMS)!.Run(ShowFinish(result, report.delayTime));
    }

    /// <summary>Runs on the play screen, so that leaving the duel before its time is up ends it.</summary>
    private IEnumerator ShowFinish(StallMatchFinishData data, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        // From here on nothing yields, so closing the play form, which runs this routine, doesn't
        // cut off the steps after it.
        DoDavo3VSomethingAfter();
        Forms.CloseUIForms(LevelScene.ProConst.UIForm.PLAYLEVEL_FROMS);
        // The prepare page owns this command under COMMAND_FinishLevel, the name that the proxy
        // sends below. It is closed first, so that the result goes to the finish page and doesn't
        // start another settlement.
        Forms.CloseUIForms(ProConst.UIForm.StallPrepare_FROMS);
        // Must come before the proxy is requested, because the form creates it in InitForm.
        Forms.ShowUIForms(ProConst.UIForm.StallMatchFinish_FROMS);
        LevelProxies.Need<StallMatchFinishDataProxy>().UpdateStallMatchFinishData(data);
        SendCommand(Gloabal.ProConst.Notify.COMMAND_Guide);
    }
}

public sealed class StallMatchFinishUIForm : LevelForm
{
    public Action? FinishOKButtonAction { get; set; }

    /// <summary>
    /// Both panels are switched on each call, so one is visible and the other is not. A win writes
    /// only the gold, 250 as "x250"; any other state fills both heads and scores.
    /// </summary>
    public void ShowView(StallMatchFinishData data)
    {
        bool isWon = data.finishLevelState == FinishLevelState.Win;
        Object.Show("Win", isWon);
        Object.Show("Failed", !isWon);
        if (isWon)
        {
            Object.Write("Win/GoldText", $"x{data.gold}");
            return;
        }
        ShowSide(Part("Failed/PlayerHead"), data.playerInfo);
        ShowSide(Part("Failed/UserHead"), data.userInfo);
    }

    /// <summary>
    /// The argument is evaluated before CloseAnd runs, so the action is still at hand after
    /// OnRemove has set the property to null.
    /// </summary>
    public override void OnReturnEvent() => CloseAnd(FinishOKButtonAction);

    protected override void InitForm()
    {
        StandAsPage();
        Own(new StallMatchFinishDataProxy());
        Own(new StallMatchFinishUIFormMediator(this));
        OnClick("ConfirmButton", CloseSound, OnReturnEvent);
    }

    private static void ShowSide(SceneObject side, StallPlayerInfo player)
    {
        side.Part("Viewport/Image").Get<PlayerHeadImage>()!.SetItemData(player);
        side.Write("Score", $"{player.score}");
    }
}

public sealed class StallMatchFinishUIFormMediator(StallMatchFinishUIForm form) : LevelMediator<StallMatchFinishUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallMatchFinishUIFormMediator);

    /// <summary>Kept here, because the button closes the form, and its proxy with it, before it acts.</summary>
    private StallMatchFinishData shown = new();

    /// <summary>
    /// The result is stored in shown in the same step that draws it, so the handler acts on what
    /// the player saw.
    /// </summary>
    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_FinishLevel] = note => Form.ShowView(shown = (StallMatchFinishData)note.Body!) };

    public override void OnRegister() => Form.FinishOKButtonAction = FinishOKButtonActionHandle;

    public override void OnRemove() => Form.FinishOKButtonAction = null;

    /// <summary>
    /// After a loss nothing is sent. After a win, a rival with an income of 1000 who loses 300 is
    /// passed on with 700. The subtraction changes the shared object, so this is meant to run once
    /// for a duel.
    /// </summary>
    public void FinishOKButtonActionHandle()
    {
        if (shown.finishLevelState != FinishLevelState.Win) return;
        // The rival moves out with what the player has left them.
        shown.playerInfo.income -= shown.gold;
        SendCommand(ProConst.Notify.COMMAND_ShowStallMatchMain, shown.playerInfo, ProConst.NotifyType.COMMAND_UpdateMain);
    }
}
