using QVFW;

namespace LevelScene;

/// <summary>A map with its chapters, as the main screen shows it.</summary>
public class LevelMainData
{
    public int map = 1;
    public string name = "";
    public int newBigLevel = 1; // the screen scrolls to it
    public List<BigLevelInfo> bigLevelList = [];
    public int power;
}

public class BigLevelInfo
{
    public int bigLevel;
    public BigLevelState state = BigLevelState.Lock;
    public string name = "";
    public bool showRedDot;
    public long shopScore; // needed
    public long shopLevel; // needed
    public bool showNewArrow;

    public bool LacksScore => KVX.Rule.Calculate.GetShopScore() < shopScore;

    public bool LacksLevel => LevelProxies.Player.shopLevel < shopLevel;
}

public sealed class LevelMainDataProxy() : BaseDataProxy(NAME, new LevelMainData())
{
    public new const string NAME = nameof(LevelMainDataProxy);

    public LevelMainData LevelMain_Data => (LevelMainData)Data!;

    public void UpdateLevelMainData(LevelMainData data)
    {
        Data = data;
        Announce();
    }

    public BigLevelInfo? GetBigLevelInfo(int bigLevel) => LevelMain_Data.bigLevelList.Find(chapter => chapter.bigLevel == bigLevel);

    public BigLevelState GetBigLevelState(int bigLevel) => GetBigLevelInfo(bigLevel)?.state ?? BigLevelState.Lock;

    public string GetBigLevelTitle(int bigLevel) => GetBigLevelInfo(bigLevel)?.name ?? "";

    public void UpdateBigLevelState(int bigLevel, BigLevelState state)
    {
        GetBigLevelInfo(bigLevel)?.state = state;
        if (state == BigLevelState.New)
        {
            LevelMain_Data.newBigLevel = bigLevel;
        }
        Announce();
    }

    public void UpdateBigLevelRedDotState(int bigLevel, bool showRedDot)
    {
        GetBigLevelInfo(bigLevel)?.showRedDot = showRedDot;
        Announce();
    }

    private void Announce() => SendNotification(ProConst.Notify.COMMAND_ShowLevelMain, Data);
}

/// <summary>Builds the chapters of the map in the body from the tables and the player's progress.</summary>
public sealed class ShowMainLevelCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        LevelProxies.MapArchive.SaveLevelNoStepADTimestampArchive();
        LevelProxies.MapArchive.SaveLevelStartADTimestampArchive();
        LevelProxies.Need<LevelMainDataProxy>().UpdateLevelMainData(Build((int)notification.Body!));
        LevelProxies.Find<MapSelectDataProxy>()?.Refresh();
        PowerComponent.Announce();
    }

    private static LevelMainData Build(int map)
    {
        var data = new LevelMainData { map = map, name = LevelProxies.Maps.GetMapName(map) };
        bool isOpen = MapSelectDataProxy.IsOpen(map);
        foreach (var row in LevelProxies.Chapters.GetBigLevelSourceList(map))
        {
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
        int index = data.bigLevelList.FindIndex(chapter => chapter.state == BigLevelState.New);
        if (index < 0) return;
        var newest = data.bigLevelList[index];
        data.newBigLevel = newest.bigLevel;
        newest.showNewArrow = !newest.LacksScore && !newest.LacksLevel;
        if (newest.showNewArrow) return;
        newest.state = BigLevelState.Lock;
        data.bigLevelList.ElementAtOrDefault(index - 1)?.state = BigLevelState.New;
    }
}
