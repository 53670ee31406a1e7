using Engine;
using Gloabal;
using LevelScene;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>Starts the prepared duel, charges its power at the first move, and keeps its score and gold while it is played.</summary>
public sealed class PlayLevelCommand : LevelCommand
{
    private const string WorldLight = "World Light";
    private const int DuelMode = 1;

    private static readonly PerWorld<Match3?> match3 = new(() => null);
    private static readonly PerWorld<SceneObject?> hiddenLight = new(() => null);

    private static StallMatchDataArchiveProxy Archive => StallMatchDataArchiveProxy.Instance;

    /// <summary>The board of the running duel.</summary>
    public static Match3? Board => match3.Value.Alive();

    private static StallMatchPlayDataProxy Play => LevelProxies.Need<StallMatchPlayDataProxy>();

    /// <summary>Lights the scene again that the board's own lamps had replaced.</summary>
    public static void RestoreLight()
    {
        hiddenLight.Value.Alive()?.ActiveSelf = true;
        hiddenLight.Value = null;
    }

    protected override void Run(INotification notification)
    {
        switch (notification.Type)
        {
            case COMMAND_PlayMoveStep:
                Play.UpdateMoveStep();
                SendCommand(COMMAND_UpdatePower, StallProxies.Prepared.power, COMMAND_CostPower);
                break;
            case COMMAND_UpdateScore:
                Score((int)notification.Body!);
                break;
            default:
                Start();
                break;
        }
    }

    private static void Start()
    {
        // A tap on the start button just before a duel begins anew must not leave a second board behind.
        if (Board != null)
            return;

        var prepared = StallProxies.Prepared;
        var row = StallProxies.Floors.GetStallMatchSourceInfo(prepared.holdPlayerInfo.level);
        if (row is not { step: > 0 } || !Match3.CanLoad(row.level))
        {
            ShowTip("关卡文件丢失或已损坏");
            return;
        }

        DoDavo3VSomethingBefore();
        var data = new StallMatchPlayData
        {
            playerInfo = prepared.holdPlayerInfo,
            userInfo = StallProxies.List.GetUserInfo() ?? new StallPlayerInfo(),
            userPlan = prepared.userPlan,
        };
        data.userInfo.score = 0;
        data.userInfo.income = 0;
        Forms.ShowUIForms(LevelScene.ProConst.UIForm.PLAYLEVEL_FROMS);
        Play.UpdateStallMatchPlayDataProxy(data);
        LevelScene.QuiteLevelCommand.FormsBeneath().ForEach(Forms.SetHideWithoutFramework);
        ConstractPlayGameData(row, data);
    }

    /// <summary>Darkens the cafe, and prepares the board: who pays for further steps, and the board itself.</summary>
    private static void DoDavo3VSomethingBefore()
    {
        hiddenLight.Value = World.Current.Find(WorldLight);
        hiddenLight.Value?.ActiveSelf = false;
        var archive = Archive;
        NoStepCommand.playMode = PlayMode.StallMatch;
        NoStepCommand.StallAdverts = (() => archive.StepAdvertsToday, archive.SaveADPlayTimesArchive);
        match3.Value = World.Current.Templates.Make(@"3d\Camera2").Find("match3/node")?.Get<Match3>();
    }

    private static void ConstractPlayGameData(StallMatchSourceInfo row, StallMatchPlayData duel)
    {
        int[] labels = [.. new[] { row.Label1, row.Label2, row.Label3 }.Select(StallMatchSourceDataProxy.GetRequireLabel)];
        var game = new PlayGameData
        {
            level = row.level,
            visitorId = row.gameVisitor,
            step = row.step,
            clearcount = row.clearcount,
            effectCount = row.effectCount,
            winScore = duel.playerInfo.score,
            newObstacle = row.newObstacle,
            requireType1Require1Label = labels[0],
            requireType2Require1Label = labels[1],
            requireType3Require1Label = labels[2],
        };
        if (Board is not { } board || !board.GameStart(DuelMode, game, TipType: 0, Multiple: 1))
            return;

        board.Object.Add<DuelKeeper>().Settlement = new DuelSettlement(duel);
        var items =
            duel.userPlan.All.Select(item => new List<SelectOwneRequireInfo> { new() { label = item.label, experience = item.exp } });
        board.GamePlay(items.ElementAt(0), items.ElementAt(1), items.ElementAt(2));
        LevelProxies.Find<PlayLevelServerDataProxy>()?.UpdateServerDataLevel(row.level);
    }

    /// <summary>While the player is ahead, they hold a share of the rival's gold as large as theirs of both scores.</summary>
    private static void Score(int score)
    {
        Play.UpdateUserScore(score);
        var duel = Play.StallMatchPlay_Data!;
        if (!duel.IsAhead)
            return;

        float share = duel.userInfo.score / (float)(duel.userInfo.score + (long)duel.playerInfo.score);
        Play.UpdateUserGold((long)(share * duel.playerInfo.income));
    }
}
