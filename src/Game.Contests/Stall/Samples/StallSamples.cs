using Engine;
using Gloabal;
using KVX.Rule;
using LevelScene;
using QVFW;
using StallMatchScene;

namespace Gallery;

/// <summary>Players and situations in which the screens of the stall match are looked at and tested.</summary>
public static class StallSamples
{
    private static Facade Messages => Facade.GetInstance();

    /// <summary>Gives the player dishes and cats, and a stall on some floor that was left some hours ago.</summary>
    public static void Advance(int floor, int hoursAway)
    {
        LevelSamples.Advance(1, 0);
        Place(floor, hoursAway * 3600);
        var archive = StallMatchDataArchiveProxy.Instance;
        Facade.GetInstance().RegisterProxy(new StallMatchRewardSourceDataProxy(StallMatchRewardSourceDataProxy.NAME, null));
        for (int won = 2; won <= floor; won++)
            archive.UpdateMaxLevel(won);
    }

    /// <summary>Puts the player's stall on a floor that they left some seconds ago.</summary>
    public static void Place(int floor, int secondsAway)
    {
        var tower = PKScript.Saved;
        tower.PK_floor = floor;
        tower.PK_UserPath = 1;
        tower.PK_score = 900 + (floor * 40);
        tower.PK_nexttime = -1;
        tower.PK_time = Time.current - secondsAway;
        Facade.GetInstance().InstanceProxy<CookingScene.CookingSaveProxy>().Save();
    }

    public static void Prepare() => Show(StallMatchScene.ProConst.UIForm.StallPrepare_FROMS, () =>
        Messages.SendCommand("PrepareLevel", new PlayerMatchInfo { level = 9, index = 4 }));

    public static void Rewards() => Show(StallMatchScene.ProConst.UIForm.StallReward_FROMS, () =>
        Messages.SendCommand("StallReward", null, "ShowStallReward"));

    /// <summary>The income of some hours with a raid in between.</summary>
    public static void Income() => Show(StallMatchScene.ProConst.UIForm.StallIncomeSettlement_FROMS, () => { });

    public static void Result(bool isWon) => Show(StallMatchScene.ProConst.UIForm.StallMatchFinish_FROMS, () =>
    {
        var stalls = LevelProxies.Need<StallMatchListDataProxy>();
        UIManager.GetInstance().ShowUIForms(StallMatchScene.ProConst.UIForm.StallMatchFinish_FROMS);
        LevelProxies.Need<StallMatchFinishDataProxy>().UpdateStallMatchFinishData(new StallMatchFinishData
        {
            gold = 8360, finishLevelState = isWon ? FinishLevelState.Win : FinishLevelState.Failed,
            userInfo = stalls.GetUserInfo()!, playerInfo = stalls.StallMatchList_Data.stallInfoList[3].stallPlayerInfoList[0],
        });
    });

    /// <summary>For the Gallery: shows what only developers see.</summary>
    public static void SwitchCheatsOn() => SysConfig.CheatOn = true;

    /// <summary>Lets the automatic player make the moves of the running duel.</summary>
    public static void PlayOn()
    {
        var board = StallMatchScene.PlayLevelCommand.Board!;
        var player = new MatchBoard.AutoPlayer(board.Rules, seed: 1);
        board.Object.Add<CommonTimer>().updateByFps = () => player.TryMove();
    }

    /// <summary>Opens the tower of somebody who was away for hours, then one of its screens, and leaves only that.</summary>
    private static void Show(string form, Action open)
    {
        Advance(9, 5);
        PKScript.Saved.PK_nexttime = PKScript.Saved.PK_time + 3600;
        var forms = UIManager.GetInstance();
        forms.InitUIManager("StallMatchScene");
        World.Current.FindRoot("StartGame")?.DestroyNow();
        var entry = new SceneObject("StartGame");
        entry.Add<StallMatchScene.StartGame>().IsOn = false;
        entry.Add<PKScript>();
        Messages.SendDisposableCommand<ShowStallMainCommand>(null, StallMatchScene.ProConst.NotifyType.COMMAND_InitMain);
        open();
        forms.GetAllForms().FindAll(other => other != form).ForEach(other => forms.CloseUIForms(other));
    }
}
