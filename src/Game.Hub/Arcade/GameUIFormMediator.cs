using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;
using Names = Davo3VScene.Define.Notify;

namespace Davo3VScene;

/// <summary>The game machine's dialog, in which the player chooses a small game and takes its rewards.</summary>
public sealed class GameUIFormMediator : BaseDialogMediator<GameUIForm>
{
    private readonly GameScrollAdapter games = new();
    private readonly GameRewardScrollAdapter rewards = new();
    private string? chosenId;
    private bool isStarting;

    public static void PopMessage(string message) => PopuInitDataCommand.Show(message);

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Names.Game_ClickItem] = typeof(GameClickCommand),
        [Names.Game_Detail] = typeof(GameDetailCommand),
        [Names.Game_Check] = typeof(GameCheckCommand),
        [Names.Game_Go] = typeof(GameGoCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Names.Game_Init] = ShowGames,
        [Names.Game_ClickItem] = ShowGames,
        [Names.Game_Detail] = told => view.ShowPage((GameItemViewData)told.Body!),
        [Names.Game_Check] = told => Start((string)told.Body!),
        [Names.GameReward_Init] = told => ShowRewards((GameRewardViewData)told.Body!),
        [Names.GameReward_Get] = told => ShowDots((string)told.Body!),
        ["Update_Bag_Money"] = ShowMoney,
    };

    public override void OnRegister()
    {
        base.OnRegister();
        Facade.RegisterCommand<SwitchSceneCommand>(ProConst.Notify.COMMAND_SwitchScene);
        GameRewardInitCommand.RegisterBoth();
        view.AddGridAdapter(view.gameList, games);
        view.AddListAdapter(view.rewardList, rewards);
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btn_exchange, () => { }, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.btn_detail, OpenDetail);
        view.AddClickEvent(view.btn_back, () => view.ShowPage(null));
        view.AddClickEvent(view.btn_start, () => SendCommand(Names.Game_Check, chosenId));
        view.AddClickEvent(view.btn_reward,
            () => SendInstanceCommand<ShowDialogCommand>(Define.UI.GameRewardDialog), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.btn_rank, () => SendDisposableCommand<OpenSmallGameCommand>(chosenId), SoundAudio3DEnum.Dialog_Open);
        SendDisposableCommand<GameInitCommand>();
        Help.Add(view.Help, HelpPlace.GameBox);
    }

    /// <summary>Keeps the dialog open while a game is starting, as its ticket is already used.</summary>
    public override void Dismiss()
    {
        if (!isStarting)
            base.Dismiss();
    }

    protected override bool LeavePage()
    {
        if (isStarting || !view.detailPanel.ActiveSelf)
            return false;

        view.ShowPage(null);
        return true;
    }

    private void ShowGames(INotification told)
    {
        var data = (GameViewData)told.Body!;
        view.moneyIcon.Picture = data.moneySprite;
        chosenId = data.clickItem?.id;
        view.btn_detail.LooksOff = chosenId == null;
        games.dataList = data.gameList;
        view.ownedMoney.Text = data.ownedMoney;
        games.NotifyDataChanged();
    }

    private void ShowMoney(INotification told)
    {
        if (Cell.Number(told.Type) != (int)MoneyType.Redemptionticket)
            return;

        string amount = MoneyCostOutput.ToText((long)told.Body!);
        view.ownedMoney.Text = amount;

        // The view data must change too, because it is shown again at each selection.
        Facade.InstanceProxy<GameViewDataProxy>().data.ownedMoney = amount;
    }

    private void ShowRewards(GameRewardViewData data)
    {
        view.progressLine.FillAmount = data.fillmoument;
        rewards.Show(data);
        int next = data.rewardList.FindIndex(reward => reward.status != GameRewardStatus.Claimed);
        view.rewardList.Get<Engine.ListView>()!.GoTo(Math.Max(0, next));
    }

    private void ShowDots(string gameId)
    {
        view.ShowRewardDot(gameId);
        if (games.SetGameReddot(gameId) is >= 0 and var row)
            games.NotifyDataChanged(row);

        KVX.Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.LittleGame);
    }

    private void OpenDetail()
    {
        if (chosenId == null)
            ToastAnimTool2.ShowTip(view.Object, "请选择想要游玩的游戏");
        else
            SendCommand(Names.Game_Detail, chosenId);
    }

    private void Start(string gameId)
    {
        if (isStarting)
            return;

        // From now on no other dialog may open, because it would cover the game.
        isStarting = true;
        view.Object.GetOrAdd<Engine.Group>().CatchesPointer = false;
        view.ShowTicketGoingIn();
        view.After(GameUIForm.StartTime, () =>
        {
            isStarting = false;
            view.Object.GetOrAdd<Engine.Group>().CatchesPointer = true;
            KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Reset_Join_SmallGame, gameId, 1);
            SendCommand(Names.Game_Go, gameId);
        });
    }
}
