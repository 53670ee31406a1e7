/*
 * Gathers the page of one upgrade material: its description, the owned count and the levels worth
 * playing for it. Sources walks maps, chapters and levels and keeps those that drop the material
 * and have been won with all stars; Describe turns each into a row. IsDropped asks the tables
 * alone, so that the dialog can tell a material not yet within reach from one that no level gives.
 * The result goes out through the view data proxy, from which RefreshMaterialCommand later takes
 * it.
 */
using Gloabal;
using KVX.Rule;
using LevelScene;
using QVFW;
using Rule = Gloabal.Rule;

namespace Davo3VScene;

/// <summary>Finds the levels that drop a material and were won with three stars, the latest first.</summary>
public sealed class UpgradeMaterialInitCommand : BaseCommand
{
    private const int AllStars = 3;

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private UpgradeMaterialDetailViewDataProxy UpgradeMaterialDetail => Facade.InstanceProxy<UpgradeMaterialDetailViewDataProxy>();
    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;

    public override void Execute(INotification notification)
    {
        string id = (string)notification.Body!;
        var row = Rule.GetGoodsDetailInfo((int)GoodsBigType.UpgradeMaterial, id);
        // Rows are numbered in table order before the list is reversed, so three levels are shown
        // as 3, 2, 1.
        var material = new UpgradeMaterialDetailViewData
        {
            id = id,
            name = row.name,
            description = row.description,
            img = Rule.LoadGoodsIcon(GoodsBigType.UpgradeMaterial, row.spriteName),
            count = (int)Bag.GetCount(GoodsBigType.UpgradeMaterial, id),
            levelList = [.. Sources(id).Select((source, i) => Describe(source.Level, source.Result, i + 1)).Reverse()],
            isDropped = IsDropped(id),
        };
        UpgradeMaterialDetail
            .UpdateUpgradeMaterialViewData(material, Define.Notify.UpgradeMaterial_InitData);
    }

    /// <summary>Whether the page of a material can tell more than the map: levels to play again, or that none drops it.</summary>
    public static bool KnowsMoreThanMap(string id) => Sources(id).Any() || !IsDropped(id);

    /// <summary>
    /// The query is lazy: archives are loaded while the result is enumerated, so Any in
    /// KnowsMoreThanMap stops at the first match.
    /// </summary>
    private static IEnumerable<(LevelSourceInfo Level, LevelDataInfo Result)> Sources(string material)
    {
        // A chapter is open from equality on: a shopScore of 200 admits an unlockIndex of 200, but
        // not 201.
        long score = Player.Player_DataArchive!.shopScore;
        var chapters = new MapBigLevelSourceDataProxy(MapBigLevelSourceDataProxy.NAME, null);
        var levels = new LevelSourceDataProxy(LevelSourceDataProxy.NAME, null);
        // Chapters without an archive or without results drop out before their level table is
        // read.
        return from map in new MapSourceDataProxy(MapSourceDataProxy.NAME, null).MapSource_Data?.datas ?? []
               from chapter in chapters.GetBigLevelSourceList(map.map)
               where chapter.unlockIndex <= score
               let results = LevelDataArchiveProxy.LoadArchive(map.map, chapter.bigLevel)?.levelList
               where results is { Count: > 0 }
               from level in levels.GetSmallLevelSourceList(map.map, chapter.bigLevel).datas
               where Drops(level, material)
               let result = results.Find(played => played.smallLevel == level.smallLevel)
               where result is { finishState: FinishLevelState.Win, maxStar: >= AllStars }
               select (level, result);
    }

    /// <summary>
    /// Looks at every chapter in the tables, whatever the player's score, results or stars.
    /// </summary>
    private static bool IsDropped(string material)
    {
        var chapters = new MapBigLevelSourceDataProxy(MapBigLevelSourceDataProxy.NAME, null);
        var levels = new LevelSourceDataProxy(LevelSourceDataProxy.NAME, null);
        return (new MapSourceDataProxy(MapSourceDataProxy.NAME, null).MapSource_Data?.datas ?? [])
            .SelectMany(map => chapters.GetBigLevelSourceList(map.map))
            .Any(chapter => levels.GetSmallLevelSourceList(chapter.map, chapter.bigLevel).datas.Exists(level => Drops(level, material)));
    }

    /// <summary>
    /// Rewards are divided by #, and their fields by commas. Kind and id come first; later fields
    /// are ignored, and an entry with fewer than two fields does not match.
    /// </summary>
    private static bool Drops(LevelSourceInfo level, string material) => level.rewards.Split('#').Any(reward =>
        reward.Split(',') is [var kind, var id, ..] && Cell.Number(kind) == (int)GoodsBigType.UpgradeMaterial && id == material);

    /// <summary>
    /// Plays recorded before today count as 0. With three plays a day, two today leave hasCount
    /// true, three make it false, and three from yesterday leave it true.
    /// </summary>
    private static LevelViewData Describe(LevelSourceInfo level, LevelDataInfo result, int number) => new()
    {
        id = $"{level.bigLevel}-{level.smallLevel}-{level.map}",
        num = number,
        bigLevel = level.bigLevel,
        smallLevel = level.smallLevel,
        name = level.smallLevelName,
        map = level.map,
        hasCount = (Time.IsNewDay(result.dayTimestamp) ? 0 : result.playTimes) < LevelDataArchiveProxy.PlaysADay(level.challengeLimite),
    };
}
