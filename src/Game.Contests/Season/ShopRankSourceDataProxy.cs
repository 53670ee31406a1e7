/*
 * Loads the table of rank rewards when the proxy is constructed and looks up awards in it.
 */
using QVFW;

namespace ShopCompetitionScene;

/// <summary>What the ranks of the shops' season are rewarded with.</summary>
[Serializable]
public sealed class ShopRankSourceData : BaseData
{
    public List<RankAwardInfo> datas = [];
}

public sealed class ShopRankSourceDataProxy : BaseDataProxy
{
    public new const string NAME = nameof(ShopRankSourceDataProxy);

    private const string Table = @"ShopCompetitionScene\Config\RankSource";

    public ShopRankSourceDataProxy(string name, ShopRankSourceData data) : base(name, data)
    {
        // The path has to be set before the table is read.
        SetDeserializePath(Table);
        DeserializeDataResource<ShopRankSourceData>(false);
    }

    public List<RankAwardInfo> Rows => ((ShopRankSourceData)Data!).datas;

    /// <summary>
    /// The level must equal the rank exactly, and the first such row wins; without one, Cell.Number
    /// is given null.
    /// </summary>
    public int GetAwardNum(int ranknum) => Cell.Number(Rows.Find(row => Cell.Number(row.level) == ranknum)?.award);
}
