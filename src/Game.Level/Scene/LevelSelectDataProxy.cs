using QVFW;

namespace LevelScene;

/// <summary>The selected map, chapter and level. Not saved.</summary>
public class LevelSelectData
{
    /// <summary>The map, the chapter on it, and the level within the chapter, each counted from 1.</summary>
    public int mapLv;
    public int bigLv;
    public int smallLv;
}

public sealed class LevelSelectDataProxy() : BaseDataProxy(NAME, new LevelSelectData())
{
    public new const string NAME = nameof(LevelSelectDataProxy);

    public LevelSelectData LevelSelect_Data => (LevelSelectData)Data!;

    public void UpdateLevelSelectData(LevelSelectData data) => Data = data;

    public void UpdateSelectMapLv(int map) => LevelSelect_Data.mapLv = map;

    public void UpdateSelectBigLv(int chapter) => LevelSelect_Data.bigLv = chapter;

    public void UpdateSelectSmallLv(int level) => LevelSelect_Data.smallLv = level;
}
