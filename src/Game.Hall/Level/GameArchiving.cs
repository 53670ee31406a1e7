using static Definition.Store;

namespace GameScene;

/// <summary>Everything needed to continue a level.</summary>
[Serializable]
public class GameArchiving
{
    /// <summary>The day, or the number of the level in kinds that have no days.</summary>
    public int day;

    /// <summary>The seconds played so far.</summary>
    public int gameTime;

    /// <summary>1 once the player was offered more steps, for coins or an advert. That happens only once in a level.</summary>
    public int shownedAD;

    /// <summary>What was special about the day when it began. Null in archives that were written before it was kept.</summary>
    public string? idea;
    public Map map = new();
    public List<GameVisitorInfo> gameVisitors = [];
    public List<CookVisitorInfo> cookVisitors = [];

    /// <summary>Always empty. The cats carry their skills in <see cref="catData"/>.</summary>
    public List<PetSkill> petSkillData = [];
    public List<CatInfo> catData = [];
    public List<PropertyUseInfo> propertyUseInfo = [];

    /// <summary>
    /// How the customers of a day were served, be it the player's own or a friend's. The three lists below are for the other kinds of
    /// levels.
    /// </summary>
    public WinResultData winResults = new();

    /// <summary>The drinks that a lesson has taught.</summary>
    public List<UnlockWinResultData> unlockwinResults = [];

    /// <summary>The verdicts of a challenge's judges.</summary>
    public List<MasterCustomerData> challengewinResults = [];

    /// <summary>The deliveries of a takeout.</summary>
    public List<TakeoutCustomerData> cookingwinResults = [];
}

/// <summary>The board, and the materials of the coming steps.</summary>
[Serializable]
public class Map
{
    public List<MapInfo> gridMaps = [];

    /// <summary>Special materials that come again and again besides the usual ones.</summary>
    public List<MapAddCellInfo> mapAddCellInfos = [];

    /// <summary>Covered materials that come again and again.</summary>
    public List<MapAddCellAdditionalInfo> mapAddCellAdditionalInfos = [];

    /// <summary>Always 0. The look of the board comes from the level's file, also when the level is continued.</summary>
    public int mapType;

    /// <summary>Where the level's file lays down the materials of each step: which of these groups comes next, from 0 on. Else 0.</summary>
    public int addIndex;

    // What the steps bring, as the level's file had it when the level began. Older archives don't know it. Each digit is drawn equally
    // often, so "112" brings level 1 twice as often as level 2.
    public string tilesWeight = "";
    public string levelsWeight = "";
    public int nextStepAddCellCount;
}

/// <summary>One place of the board.</summary>
[Serializable]
public class MapInfo
{
    /// <summary>0 for a gap in the board, else 1.</summary>
    public int map;

    /// <summary>
    /// The effect of the place itself, a <see cref="MapNegativeEffectEnum"/>. The board keeps none, so archives always have 0 here, and 0
    /// or "" in all fields that belong to it.
    /// </summary>
    public int mapEffect;
    public int mapEffectLevel;

    /// <summary>What lies there, a <see cref="MaterialEnum"/>.</summary>
    public int tile;
    public int tileLevel;

    /// <summary>What covers it, a <see cref="NegativeEffectEnum"/>.</summary>
    public int effect;
    public int effectLevel;

    /// <summary>The material that the effect of the place brings, and below it what covers that material.</summary>
    public int mapEffectTile;
    public int mapEffectTileLevel;
    public int mapEffectTileEffect;
    public int mapEffectTileEffectLevel;

    /// <summary>What a storage box that belongs to the place holds, written like <see cref="extraInfo"/>.</summary>
    public string mapEffectExtraInfo = "";

    /// <summary>
    /// What the storage box that lies here holds: "1-3,2-1," is coffee of level 3 and water of level 1. See <see cref="StoredMaterials"/>.
    /// </summary>
    public string extraInfo = "";
}

/// <summary>
/// A special material that comes in a certain rhythm. "5-0.2-1" in the level's file brings one ice cube every fifth step.
/// </summary>
[Serializable]
public class MapAddCellInfo
{
    /// <summary>A <see cref="MaterialEnum"/>.</summary>
    public int material;

    /// <summary>How many come at once.</summary>
    public int count;

    /// <summary>The share of one delivery that each step adds, as a decimal number.</summary>
    public string occurValue = "";

    /// <summary>
    /// The shares added since the last delivery. At 1 the material comes, and the sum begins at 0 again; what was above 1 is lost.
    /// </summary>
    public string currentValue = "";
}

/// <summary>Usual materials that come covered, in the rhythm that <see cref="MapAddCellInfo"/> explains.</summary>
[Serializable]
public class MapAddCellAdditionalInfo
{
    /// <summary>A <see cref="NegativeEffectEnum"/>.</summary>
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

    /// <summary>A <see cref="PetTypeEnum"/>: 1 for a cat with a skill, 2 for one with a talent.</summary>
    public int petType;

    /// <summary>How a talent gets ready: 0 always is, 1 counts down from 1, any other value counts up.</summary>
    public int triggerType;

    /// <summary>
    /// Of a talent: its count. It is ready while this is above <see cref="PetTalent.talentValue"/>. Of a skill: the rounds for which it
    /// still acts.
    /// </summary>
    public int currentValue;
    public PetSkill? petSkill;
    public PetTalent? petTalent;

    /// <summary>When the cat's skill is explained: 1 with its first full bar, 2 with its first use.</summary>
    public int showIntroduction;

    /// <summary>
    /// What the ability remembers between the moves. A paused board notes places that may compose later, "12,40"; a cat that
    /// holds a material notes "type-level-cover-level of the cover".
    /// </summary>
    public string externInfo = "";

    // The same two values for abilities that the cat doesn't have, but whose pieces are on the board.
    public int currentValue2;
    public string externInfo2 = "";
}

[Serializable]
public class PetSkill
{
    /// <summary>A <see cref="PetSkillEnum"/>.</summary>
    public int skill;

    /// <summary>How full the bar is.</summary>
    public int currentSkillPower;

    /// <summary>The power of a full bar, which becomes one use of the skill.</summary>
    public int skillPower;

    /// <summary>How often the skill can be used now.</summary>
    public int skillCount;
}

[Serializable]
public class PetTalent
{
    /// <summary>A <see cref="PetTalentEnum"/>.</summary>
    public int talent;

    /// <summary>The count above which the talent is ready.</summary>
    public int talentValue;
}

/// <summary>How often an item was used.</summary>
[Serializable]
public class PropertyUseInfo
{
    /// <summary>A <see cref="PropertyEnum"/>.</summary>
    public int id;
    public int count;
}
