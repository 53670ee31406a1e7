/*
 * Handles two requests, told apart by the notification's type. With COMMAND_ShowUpdateLevelAnimate
 * the body is a level that was won, and the proxy is asked to walk the marker on. With any other
 * type it is a chapter, which ShowLevelList opens: it collects levels and boxes, shows the form
 * and passes the data to LevelListDataProxy2. A locked chapter ends in a tip from WhyClosed
 * instead.
 */
using Engine;
using Gloabal;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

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

        // GetAllStar takes no chapter and answers for the bound one, so this must precede the
        // reads below.
        LevelProxies.BindChapter(map, chapter);
        // Missing chapter data also gives false, and so RightMap.
        bool beginsLeft = LevelProxies.Chapters.GetBigLevelInfo(map, chapter)?.lineLeftRight == 1;
        var data = new LevelListData2
        {
            bigLevel = chapter,
            owenStar = LevelProxies.ChapterArchive.GetAllStar(),
            itemDatas = ChapterProgress.Levels(map, chapter, _ => new LevelItemData2()),
            placeImage = World.Current.Pictures.Find(ChapterProgress.LandscapeOf(map, chapter)),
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
            // UpdatePlayer clears the flag, so a newly opened level is walked to once. Level 10
            // does not get here, as no level follows it.
            list.UpdatePlayer(number);
        }
    }

    /// <summary>
    /// The first match wins: a chapter that lacks both score and level reports the score. With 500
    /// needed and 420 reached, the text says 80. A null chapter falls to the last arm.
    /// </summary>
    private static string WhyClosed(BigLevelInfo? chapter) => chapter switch
    {
        { LacksScore: true } => "店铺声望不够，无法解锁新关卡\r\n购买家具、装饰或者玩具可以提升店铺声望\r\n购买相同位置的不同款家具可以再次增加店铺声望"
            + $"\r\n还差{chapter.shopScore - KVX.Rule.Calculate.GetShopScore()}声望",
        { LacksLevel: true } => $"店铺达到{chapter.shopLevel}级解锁",
        _ => "前置关卡还没通过，请打通前一个关卡吧",
    };
}
