using Engine;
using Gloabal;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class LevelItemData2 : ChapterLevel;

/// <summary>The open chapter.</summary>
public class LevelListData2
{
    public int bigLevel;
    public List<LevelItemData2> itemDatas = [];
    public string mapTemplate = ""; // the road with a slot for each level
    public Picture? placeImage;
    public int owenStar;
    public BoxRewardInfo reward10Info = new();
    public BoxRewardInfo reward20Info = new();
    public BoxRewardInfo reward30Info = new();
    public bool needShowLevelAniamte; // a win has just opened the next level

    public BoxRewardInfo? BoxOf(RewardStarType type) => type switch
    {
        RewardStarType.Star10 => reward10Info,
        RewardStarType.Star20 => reward20Info,
        RewardStarType.Star30 => reward30Info,
        _ => null,
    };
}

public class BoxRewardInfo
{
    public GetStarRewardState getStarRewardState = GetStarRewardState.Unlock;
    public RewardInfo? rewardInfo; // the first one, which the button shows
}

public sealed class LevelListDataProxy2() : BaseDataProxy(NAME, new LevelListData2())
{
    public new const string NAME = nameof(LevelListDataProxy2);

    public LevelListData2 LevelList_Data => (LevelListData2)Data!;

    public void UpdateLevelData(LevelListData2 data)
    {
        Data = data;
        SendNotification(COMMAND_ShowLevelList, data);
    }

    public void UpdateLevelData(int smallLevel, ChallengeState state, int starCount)
    {
        var data = LevelList_Data;
        var (stars, openedNext) = ChapterProgress.Apply(data.itemDatas, smallLevel, state, starCount);
        data.owenStar += stars;
        data.needShowLevelAniamte = openedNext ?? data.needShowLevelAniamte;
        foreach (var type in StarBoxes.All)
        {
            data.BoxOf(type)!.getStarRewardState = type.StateAt(data.owenStar, GetStarRewardStateMethod(type));
        }
        SendNotification(COMMAND_ShowLevelList, data, COMMAND_FinishPlayLevel);
    }

    public void UpdateStarRewardState(RewardStarType type, GetStarRewardState state)
    {
        LevelList_Data.BoxOf(type)?.getStarRewardState = state;
        SendNotification(COMMAND_ShowLevelList, Data, COMMAND_OpenStarBox);
    }

    public GetStarRewardState GetStarRewardStateMethod(RewardStarType type) =>
        LevelList_Data.BoxOf(type)?.getStarRewardState ?? GetStarRewardState.Unlock;

    /// <summary>Lets the marker walk on from a level that was won. It does so once for each level opened.</summary>
    public void UpdatePlayer(int smallLevel)
    {
        LevelList_Data.needShowLevelAniamte = false;
        SendNotification(COMMAND_ShowLevelList, smallLevel, COMMAND_ShowUpdateLevelAnimate);
    }
}

/// <summary>Opens the chapter in the body, or walks the marker on after a win.</summary>
public sealed class ShowLevelListCommand2 : LevelCommand
{
    private const int LastLevel = 10;

    public void ShowLevelList(int map, int chapter)
    {
        var main = LevelProxies.Need<LevelMainDataProxy>();
        if (main.GetBigLevelState(chapter) == BigLevelState.Lock)
        {
            ShowTip(WhyClosed(main.GetBigLevelInfo(chapter)), LineEnum.MultiLine, 2);
            return;
        }
        LevelProxies.BindChapter(map, chapter);
        bool beginsLeft = LevelProxies.Chapters.GetBigLevelInfo(map, chapter)?.lineLeftRight == 1;
        var data = new LevelListData2
        {
            bigLevel = chapter,
            owenStar = LevelProxies.ChapterArchive.GetAllStar(),
            itemDatas = ChapterProgress.Levels(map, chapter, _ => new LevelItemData2()),
            placeImage = World.Current.Pictures.Find($@"LevelScene\Textures\LevelList\Map\{map}-{chapter}"),
            mapTemplate = @"LevelScene\UIPrefabs\" + (beginsLeft ? "LeftMap" : "RightMap"),
        };
        foreach (var type in StarBoxes.All)
        {
            data.BoxOf(type)!.getStarRewardState = LevelProxies.MapArchive.GetBoxState(map, chapter, type);
            data.BoxOf(type)!.rewardInfo = Rule.GetStarRewardSourceData(map, chapter, type).FirstOrDefault();
        }
        Forms.ShowUIForms(ProConst.UIForm.LEVELLIST2_FROMS);
        LevelProxies.Need<LevelListDataProxy2>().UpdateLevelData(data);
    }

    protected override void Run(INotification notification)
    {
        int number = (int)notification.Body!;
        var list = LevelProxies.Need<LevelListDataProxy2>();
        if (notification.Type != COMMAND_ShowUpdateLevelAnimate)
        {
            LevelProxies.Selection.UpdateSelectBigLv(number);
            ShowLevelList(LevelProxies.Selected.mapLv, number);
            PowerComponent.Announce();
        }
        else if (number < LastLevel && list.LevelList_Data.needShowLevelAniamte)
        {
            list.UpdatePlayer(number);
        }
    }

    private static string WhyClosed(BigLevelInfo? chapter) => chapter switch
    {
        { LacksScore: true } => "店铺声望不够，无法解锁新关卡\r\n购买家具、装饰或者玩具可以提升店铺声望\r\n购买相同位置的不同款家具可以再次增加店铺声望",
        { LacksLevel: true } => $"店铺达到{chapter.shopLevel}级解锁",
        _ => "前置关卡还没通过，请打通前一个关卡吧",
    };
}
