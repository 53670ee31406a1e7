/*
 * Binds each cat table to its path and row type. The tables for clothes, food, basins and toys add
 * nothing to their base classes. The one for spoken lines also groups its rows while it is
 * constructed, so that a line is found by interaction type first and by character second.
 */
using QVFW;

namespace Gloabal;

/// <summary>The tables about cats, each with the questions that are asked of it.</summary>
public class CatClothSourceDataProxy() : RecordTableProxy<CatClothSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatClothSource";
}

public class CatFoodSourceProxy() : TableProxy<CatFoodSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatFoodSource";
}

public class CatBasinSourceProxy() : TableProxy<CatBasinSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatBasinSource";
}

public class CatToySourceProxy() : TableProxy<CatToySourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\cat_toy";
}

public class InteractSourceProxy : RowTableProxy<InteractSourceData>
{
    public const string FILE_PATH = @"Davo3V\Config\cat_interact_word";

    public InteractSourceProxy() : base(FILE_PATH)
    {
        // Despite its name, hide keeps a row when it is 1. A type or character without such rows
        // gets no key, so indexing the dictionary with it throws.
        var inUse = datas.Where(row => row.hide == 1);
        CatInteractWordDic = inUse.GroupBy(row => row.interactType).ToDictionary(type => type.Key, ByCharacter);
    }

    /// <summary>The lines in use, by what they answer and by the cat's character.</summary>
    public Dictionary<CatInteractType, Dictionary<int, List<InteractSourceData>>> CatInteractWordDic { get; }

    /// <summary>
    /// Lines keep their table order within a character.
    /// </summary>
    private static Dictionary<int, List<InteractSourceData>> ByCharacter(IEnumerable<InteractSourceData> lines) =>
        lines.GroupBy(row => row.characterType).ToDictionary(character => character.Key, character => character.ToList());
}
