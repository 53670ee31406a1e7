/*
 * Holds the map on display and sends the whole of it out after a change, so that a listener
 * redraws from one object and needn't track single chapters.
 */
using QVFW;

namespace LevelScene;

/// <summary>The chapters of a map. Each change is told to the map's form.</summary>
public sealed class LevelMainDataProxy() : BaseDataProxy(NAME, new LevelMainData())
{
    public new const string NAME = nameof(LevelMainDataProxy);

    public LevelMainData LevelMain_Data => (LevelMainData)Data!;

    public void UpdateLevelMainData(LevelMainData data)
    {
        Data = data;
        Announce();
    }

    /// <summary>
    /// Searches by chapter number, not by place in the list. A number that isn't on the map gives
    /// null, which the two lookups below turn into Lock and an empty title.
    /// </summary>
    public BigLevelInfo? GetBigLevelInfo(int bigLevel) => LevelMain_Data.bigLevelList.Find(chapter => chapter.bigLevel == bigLevel);

    public BigLevelState GetBigLevelState(int bigLevel) => GetBigLevelInfo(bigLevel)?.state ?? BigLevelState.Lock;

    public string GetBigLevelTitle(int bigLevel) => GetBigLevelInfo(bigLevel)?.name ?? "";

    public void UpdateBigLevelState(int bigLevel, BigLevelState state)
    {
        GetBigLevelInfo(bigLevel)?.state = state;
        // Other states leave the scroll target where it was.
        if (state == BigLevelState.New)
            LevelMain_Data.newBigLevel = bigLevel;

        Announce();
    }

    public void UpdateBigLevelRedDotState(int bigLevel, bool showRedDot)
    {
        GetBigLevelInfo(bigLevel)?.showRedDot = showRedDot;
        Announce();
    }

    private void Announce() => SendNotification(ProConst.Notify.COMMAND_ShowLevelMain, Data);
}
