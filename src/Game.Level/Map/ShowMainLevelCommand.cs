/*
 * Joins each chapter's row in the table with its saved state, decides which chapter is the newest,
 * and hands the result to LevelMainDataProxy, which announces it. The states are adjusted only in
 * the data built here; the archive keeps its own.
 */
namespace LevelScene;

/// <summary>Builds the chapters of the map in the body from the tables and the player's progress.</summary>
public sealed class ShowMainLevelCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        LevelProxies.MapArchive.SaveLevelNoStepADTimestampArchive();
        LevelProxies.MapArchive.SaveLevelStartADTimestampArchive();
        LevelProxies.Need<LevelMainDataProxy>().UpdateLevelMainData(Build((int)notification.Body!));
        // The proxy may be absent, in which case there are no toggles to renew.
        LevelProxies.Find<MapSelectDataProxy>()?.Refresh();
        PowerComponent.Announce();
    }

    private static LevelMainData Build(int map)
    {
        var data = new LevelMainData { map = map, name = LevelProxies.Maps.GetMapName(map) };
        bool isOpen = MapSelectDataProxy.IsOpen(map);
        foreach (var row in LevelProxies.Chapters.GetBigLevelSourceList(map))
        {
            // A chapter without a saved entry counts as locked and has no box waiting.
            var saved = LevelProxies.MapArchive.GetBigLevelInfo(map, row.bigLevel);
            var state = saved?.state ?? BigLevelState.Lock;
            data.bigLevelList.Add(new BigLevelInfo
            {
                bigLevel = row.bigLevel,
                name = row.bigLevelName,
                shopScore = row.unlockIndex,
                shopLevel = row.unlockLevel,
                state = isOpen && row.bigLevel == 1 && state == BigLevelState.Lock ? BigLevelState.New : state,
                showRedDot = saved?.HasBoxWaiting() ?? false,
            });
        }

        MarkNewest(data);
        return data;
    }

    /// <summary>The newest chapter stays closed until the shop is good enough for it.</summary>
    private static void MarkNewest(LevelMainData data)
    {
        // Without a new chapter the scroll target keeps its default of 1 and no arrow shows.
        int index = data.bigLevelList.FindIndex(chapter => chapter.state == BigLevelState.New);
        if (index < 0)
            return;

        var newest = data.bigLevelList[index];
        data.newBigLevel = newest.bigLevel;
        newest.showNewArrow = !newest.LacksScore && !newest.LacksLevel;
        if (newest.showNewArrow)
            return;

        newest.state = BigLevelState.Lock;
        // The chapter before takes over as New, whatever its state was. If chapter 3 needs a score
        // of 500 and the shop has 400, 3 becomes Lock and 2 becomes New, while newBigLevel stays
        // 3. For the first chapter the index is -1, which finds nothing, so it is merely locked.
        data.bigLevelList.ElementAtOrDefault(index - 1)?.state = BigLevelState.New;
    }
}
