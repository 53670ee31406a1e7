/*
 * Reads the tables of texts: help, introductions, loading tips, the story and forbidden words. All
 * but the words are read by their base constructors. Help and introductions are looked up by id,
 * while a loading tip is drawn by weight.
 */
using QVFW;

namespace Gloabal;

public class HelpSourceDataProxy() : SceneTableProxy<HelpSourceData>(null, null, @"Config\help")
{
    private readonly RowIndex<int, HelpSourceInfo> byId = new(row => row.id);

    public HelpSourceData? HelpSource_Data => Record;

    public HelpSourceInfo? GetHelpInfoById(int type) => byId.Find(HelpSource_Data?.datas, type);
}

public class PlayingIntroductionSourceProxy : TableProxy<PlayingIntroductionSourceData>
{
    public const string FILE_PATH = @"Dialog\Config\PlayingIntroduction";

    public PlayingIntroductionSourceProxy() : base(FILE_PATH)
    {
        // Of two rows with the same id, the later one wins.
        foreach (var row in data.datas)
            typeDic[(HelpPlace)Cell.Number(row.id)] = row;
    }

    public Dictionary<HelpPlace, PlayingIntroductionSourceData> typeDic { get; } = [];
}

public class LoadingTipSourceDataProxy() : TableProxy<LoadingTipSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\LoadingTipSource";

    public string GetTip() => Cell.Draw(data.datas, row => row.weight)?.reward ?? "";
}

public partial class TipsSourceProxy() : TableProxy<TipsSourceData>(FILE_PATH)
{
    /// <summary>
    /// The same table as in LoadingTipSourceDataProxy, but in a list of its own, so shuffling these
    /// rows leaves the other's order alone.
    /// </summary>
    public const string FILE_PATH = @"Davo3V\Config\LoadingTipSource";
}

public class StorySoFarSourceDataProxy() : TableProxy<StorySoFarSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\StorySoFarSource";
}

/// <summary>The words that names and messages may not hold.</summary>
public class DirtySourceProxy : TextDataProxy<DirtySourceData>
{
    public const string FILE_PATH = @"Dialog\Config\dirtyword";

    /// <summary>
    /// Must be called before the list is used, as the constructor doesn't do it. Another call
    /// replaces the list.
    /// </summary>
    public void Load() => data = new DirtySourceData { dirtyList = [.. ThisFunction.SplitComma(ReadResource(FILE_PATH))] };
}
