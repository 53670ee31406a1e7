using static Definition.Store;

namespace GameScene;

/// <summary>Everything needed to continue a level.</summary>
[Serializable]
public class GameArchiving
{
    public int day;
    public int gameTime;
    public int shownedAD;

    /// <summary>What was special about the day when it began. Null in archives that were written before it was kept.</summary>
    public string? idea;
    public Map map = new();
    public List<GameVisitorInfo> gameVisitors = [];
    public List<CookVisitorInfo> cookVisitors = [];
    public List<PetSkill> petSkillData = [];
    public List<CatInfo> catData = [];
    public List<PropertyUseInfo> propertyUseInfo = [];
    public WinResultData winResults = new();
    public List<UnlockWinResultData> unlockwinResults = [];
    public List<MasterCustomerData> challengewinResults = [];
    public List<TakeoutCustomerData> cookingwinResults = [];
}

/// <summary>The board, and the materials of the coming steps.</summary>
[Serializable]
public class Map
{
    public List<MapInfo> gridMaps = [];
    public List<MapAddCellInfo> mapAddCellInfos = [];
    public List<MapAddCellAdditionalInfo> mapAddCellAdditionalInfos = [];
    public int mapType;
    public int addIndex;

    // What the steps bring, as the level's file had it when the level began. Older archives don't know it.
    public string tilesWeight = "";
    public string levelsWeight = "";
    public int nextStepAddCellCount;
}

/// <summary>One place of the board.</summary>
[Serializable]
public class MapInfo
{
    public int map;
    public int mapEffect;
    public int mapEffectLevel;
    public int tile;
    public int tileLevel;
    public int effect;
    public int effectLevel;
    public int mapEffectTile;
    public int mapEffectTileLevel;
    public int mapEffectTileEffect;
    public int mapEffectTileEffectLevel;
    public string mapEffectExtraInfo = "";
    public string extraInfo = "";
}

[Serializable]
public class MapAddCellInfo
{
    public int material;
    public int count;
    public string occurValue = "";
    public string currentValue = "";
}

[Serializable]
public class MapAddCellAdditionalInfo
{
    public int addCellEffect;
    public int addCellEffectLevel;
    public int count;
    public string occurValue = "";
    public string currentValue = "";
}

/// <summary>A cat that helps in the level.</summary>
[Serializable]
public class CatInfo
{
    public string petId = "";
    public string name = "";
    public int petType;
    public int triggerType;
    public int currentValue;
    public PetSkill? petSkill;
    public PetTalent? petTalent;
    public int showIntroduction;
    public string externInfo = "";

    // The same two values for abilities that the cat doesn't have, but whose pieces are on the board.
    public int currentValue2;
    public string externInfo2 = "";
}

[Serializable]
public class PetSkill
{
    public int skill;
    public int currentSkillPower;
    public int skillPower;
    public int skillCount;
}

[Serializable]
public class PetTalent
{
    public int talent;
    public int talentValue;
}

/// <summary>How often an item was used.</summary>
[Serializable]
public class PropertyUseInfo
{
    public int id;
    public int count;
}
