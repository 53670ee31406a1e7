using System.Numerics;
using Engine;
using Gloabal;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Sets the prepared level up, passes the player's three choices to the board, and charges the power at the first move.</summary>
public sealed class PlayLevelCommand : LevelCommand
{
    public const string StageName = "Camera2(Clone)";

    private static readonly PerWorld<Match3?> match3 = new(() => null);

    /// <summary>The board of the running level.</summary>
    public static Match3? Board => match3.Value.Alive();

    private static PlayLevelServerDataProxy? Report => LevelProxies.Find<PlayLevelServerDataProxy>();

    protected override void Run(INotification notification)
    {
        switch (notification.Type)
        {
            case COMMAND_InitPlayLevel:
                SetUp(notification.Body as string ?? "");
                break;
            case COMMAND_SelectPlayLevelItem:
                Choose((int)notification.Body!);
                break;
            case COMMAND_PlayMoveStep:
                LevelProxies.Find<PlayLevelDataProxy>()?.UpdateMoveStep();
                SendCommand(COMMAND_UpdatePower, LevelProxies.Prepared.power, COMMAND_CostPower);
                break;
        }
    }

    private void SetUp(string extraReq)
    {
        // A second board would stay behind when the level is left, and cover everything.
        if (Board != null)
            return;

        var selected = LevelProxies.Selected;
        var row = LevelProxies.SelectedRow;
        int level = LevelSourceDataProxy.GetEditGameLevel(selected.mapLv, selected.bigLv, selected.smallLv);
        if (row.step <= 0 || !Match3.CanLoad(level))
        {
            ShowTip("关卡文件丢失或已损坏");
            return;
        }

        if (InitPlayLevel(row) is not { } data)
            return;

        DoDavo3VSomethingBefore();
        Forms.ShowUIForms(ProConst.UIForm.PLAYLEVEL_FROMS);
        LevelProxies.Need<PlayLevelDataProxy>().UpdatePlayLevelData(data);

        // The lessons of the first chapter need their boards unchanged.
        var game = PlayGameData.ConstractPlayGameData(row, level, selected is { mapLv: 1, bigLv: 1 } ? "" : extraReq);
        LevelProxies.Find<PlayGameDataProxy>()?.UpdatePlayGameData(game);
        Board?.GameStart(0, game, 0, 1);
        Board?.Object.Add<WinKeeper>();
        Report?.UpdateServerDataLevel(level);
        QuiteLevelCommand.FormsBeneath().ForEach(Forms.SetHideWithoutFramework);
    }

    /// <summary>Null, after a notice, when the player has nothing for a requirement.</summary>
    private static PlayLevelData? InitPlayLevel(LevelSourceInfo row)
    {
        if (ItemsForLevel.FindOrExplain() is not { } items)
            return null;

        var data = new PlayLevelData();
        var choice = data.selectOwnedInfo;
        foreach (var (slot, require) in LevelProxies.Prepared.levelRequireInfo.All.Index())
        {
            data.CandidatesOf(slot).AddRange(items[slot]);
            choice.ValuesOf(slot).AddRange(require.requireLabels.Select(label => new SelectOwneRequireInfo { label = label }));
        }

        (data.star1Score, data.star2Score, data.star3Score) = Rule.StarScores(row.starScore);
        data.star4Score = data.star3Score + (data.star3Score / 10);
        choice.currentRequireType = data.OnOffer[0].requireType;
        choice.shopExperience = KVX.Rule.Calculate.GetShopScore();
        choice.selectLabel1Animate = NewFlight();
        choice.selectLabel2Animate = NewFlight();
        choice.selectLabel3Animate = NewFlight();
        return data;
    }

    private static SceneObject NewFlight()
    {
        var flight = World.Current.Templates.Make(@"LevelScene\UIPrefabs\SelectItemAnimate");
        flight.Position = new Vector3(1_000_000, 1_000_000, 1);
        return flight;
    }

    private static void DoDavo3VSomethingBefore()
    {
        NoStepCommand.playMode = PlayMode.Level;
        match3.Value = World.Current.Templates.Make(@"3d\Camera2").Find("match3/node")?.Get<Match3>();
    }

    private static void Choose(int index)
    {
        var proxy = LevelProxies.Need<PlayLevelDataProxy>();
        var choice = proxy.PlayLevel_Data!.selectOwnedInfo;
        if (proxy.PlayLevel_Data.OnOffer.ElementAtOrDefault(index) is not { } item)
            return;

        int slot = choice.process;
        proxy.UpdateSelectPlayLevelOwendInfoData(index);

        switch (slot)
        {
            case 0:
                Board?.SelectRequire1(item.id, choice.label1RequireValues);
                Report?.UpdateServerDataSelectRequire1(item.id, item.level);
                break;
            case 1:
                Board?.SelectRequire2(item.id, choice.label2RequireValues);
                Report?.UpdateServerDataSelectRequire2(item.id, item.level);
                break;
            default:
                Board?.SelectRequire3(item.id, choice.label3RequireValues);
                Board?.GamePlay(choice.label1RequireValues, choice.label2RequireValues, choice.label3RequireValues);
                Report?.UpdateServerDataSelectRequire3(item.id, item.level);
                break;
        }

        global::Facade.GetInstance().InstanceProxy<LevelSelectArchiveProxy>()
            .UpdateSelect(new LevelSelectInfo { id = item.id, shopType = item.shopType, foodExhibitType = item.foodExhibitType });
    }
}
