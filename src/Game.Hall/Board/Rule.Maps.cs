using System.Globalization;
using Engine;

namespace GameScene;

/// <summary>Reads the texts in which a level's file writes its board and its values.</summary>
public static partial class Rule
{
    private const int MostComposed = 10, StepsAhead = 5, Shuffles = 10;

    private static readonly PerWorld<Dictionary<string, string>?> foodWords = new(() => null);

    /// <summary>The drinks' names by their materials, with a digit for each: "112" is made of two coffees and one water.</summary>
    public static Dictionary<string, string> FoodWords
    {
        get
        {
            if (foodWords.Value == null)
                LoadFoodWords();

            return foodWords.Value!;
        }
    }

    public static void LoadFoodWords() =>
        foodWords.Value = ObjectJson.Read<Dictionary<string, string>>(KVX.ResourceManager.ReadEditorFile("Config/FoodWords")) ?? [];

    public static List<MapInfo> GetMapInfo(LevelMapData? data)
    {
        if (data == null)
            return [];

        int[] maps = Numbers(data.maps);
        int[] mapEffects = Numbers(data.mapsEffect);
        int[] mapEffectLevels = Numbers(data.mapsEffectLevel);
        int[] tiles = Numbers(data.tiles);
        int[] tileLevels = Numbers(data.tileLevels);
        int[] effects = Numbers(data.effects);
        int[] effectLevels = Numbers(data.effectLevels);
        string[] attached = string.IsNullOrEmpty(data.mapsAdditionalEffect) ? [] : data.mapsAdditionalEffect.Split(',');
        return [.. maps.Select((map, index) => Attach(index < attached.Length ? attached[index] : "", new MapInfo
        {
            map = map,
            mapEffect = mapEffects[index],
            mapEffectLevel = mapEffectLevels.Length == 0 ? 0 : mapEffectLevels[index],
            tile = tiles[index],
            tileLevel = tileLevels[index],
            effect = effects[index],
            effectLevel = effectLevels[index],
        }))];
    }

    /// <summary>Reads how often a piece comes: "1015-0.1-2" is two pieces of type 1015 every ten steps.</summary>
    public static MapAddCellInfo GetMapAddCellInfo(string item)
    {
        string[] parts = item.Split('-');
        return new() { material = Number(parts[0]), occurValue = parts[1], count = Number(parts[2]), currentValue = "0" };
    }

    /// <summary>Reads how often a covered material comes: "102-0.2-1-2" is one under two layers of ice every five steps.</summary>
    public static MapAddCellAdditionalInfo GetMapAddCellAdditionalInfo(string item)
    {
        string[] parts = item.Split('-', 4);
        int level = parts.Length > 3 ? Number(parts[3]) : 0;
        return new()
        {
            addCellEffect = Number(parts[0]),
            addCellEffectLevel = level >= 1 ? level - 1 : level, // written from 1, kept from 0
            occurValue = parts[1],
            count = Number(parts[2]),
            currentValue = "0",
        };
    }

    /// <summary>
    /// Repeats a text of types until it lasts for all steps. Each repetition is shuffled by itself, so every type keeps its share.
    /// </summary>
    public static string GetAddNewCellTypes(string? types, int eachAddCount, int totalStep, bool random) =>
        Repeat(types, eachAddCount, totalStep, random);

    public static string GetAddNewCellLevels(string? levels, int eachAddCount, int totalStep, bool upset) =>
        Repeat(levels, eachAddCount, totalStep, upset);

    /// <summary>Calculates the result of a composition: the new level, and the number of materials.</summary>
    /// <param name="isContinuity">Whether another composition has started this one, which gives a level more.</param>
    public static void GetSpriteAndCount4Compose(bool isContinuity, int composeCount, int oldLevel, out int composedCount, out int newLevel)
    {
        composedCount = composeCount;
        newLevel = oldLevel;
        if (composeCount < 3 || oldLevel >= CellContent.HighestLevel)
            return;

        int level = oldLevel + Math.Min(composeCount, MostComposed) - 2 + (isContinuity ? 1 : 0);
        composedCount = Math.Max(level - CellContent.HighestLevel, 0) + 1;
        newLevel = Math.Min(level, CellContent.HighestLevel);
    }

    public static string MaterialEnumName(int type) => (MaterialEnum)type switch
    {
        MaterialEnum.Zodizi => "咖啡",
        MaterialEnum.Water => "水",
        MaterialEnum.Milk => "牛奶",
        _ => "",
    };

    /// <summary>
    /// The materials that one step of a challenge brings. They are written as "type-level-count", with "@effect-level" for covered ones.
    /// </summary>
    internal static List<EffectCellInfo> ReadGroup(string group)
    {
        var materials = new List<EffectCellInfo>();
        foreach (string item in group.Split(','))
        {
            string[] halves = item.Split('@');
            int[] material = Numbers(halves[0], '-');
            int[] cover = halves.Length == 2 ? Numbers(halves[1], '-') : [0, 0];
            for (int i = 0; i < material[2]; i++)
                materials.Add(NewCell.Of(-1, material[0], material[1], cover[0], cover[1]).eCellInfo);
        }

        return materials;
    }

    /// <summary>Adds what belongs to a place's effect: "3-2#102-1" is milk of level 2 under ice of level 1.</summary>
    private static MapInfo Attach(string text, MapInfo place)
    {
        string[] parts = text.Split('#');
        if (parts[0] is not ("" or "0") && Numbers(parts[0], '-') is [var tile, var tileLevel, ..])
        {
            place.mapEffectTile = tile;
            place.mapEffectTileLevel = tileLevel;
        }

        if (parts.Length > 1 && parts[1] is not ("" or "0") && Numbers(parts[1], '-') is [var effect, var effectLevel, ..])
        {
            place.mapEffectTileEffect = effect;
            place.mapEffectTileEffectLevel = effectLevel;
        }

        return place;
    }

    private static string Repeat(string? text, int eachAddCount, int totalStep, bool shuffles)
    {
        if (eachAddCount < 1 || string.IsNullOrEmpty(text))
            return "";

        // A block lasts for five steps, and is shuffled by itself.
        int drawn = StepsAhead * eachAddCount;
        int blocks = (eachAddCount * totalStep / drawn) + 1;
        int times = (drawn / text.Length) + 1;
        string block = string.Concat(Enumerable.Repeat(text, times));
        return string.Concat(Enumerable.Range(0, blocks).Select(_ => shuffles ? Shuffle(block) : block));
    }

    private static string Shuffle(string block)
    {
        for (int i = 0; i < Shuffles && block.Length > 1; i++)
        {
            // The last character is only drawn in place of one that comes twice, so it moves less often than the others.
            int[] places = RandomMethod.getRandomNum(2, 0, block.Length - 1);
            block = Common.SwapChar(block, places[0], places[1]);
        }

        return block;
    }

    private static int[] Numbers(string? text, char between = ',') =>
        string.IsNullOrEmpty(text) ? [] : [.. text.Split(between).Select(Number)];

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
