using QVFW;

namespace ShopCompetitionScene;

/// <summary>The coins for a match in a grade.</summary>
[Serializable]
public sealed class AwardInfo
{
    public string level = "";
    public string SucessAward = "";
    public string failAward = "";
}

/// <summary>The coins for a place at the season's end.</summary>
[Serializable]
public sealed class RankAwardInfo
{
    public string level = "";
    public string award = "";
}

[Serializable]
public sealed class ShopAwardSourceData : BaseData
{
    public List<AwardInfo> datas = [];
}

[Serializable]
public sealed class ShopRankSourceData : BaseData
{
    public List<RankAwardInfo> datas = [];
}

public sealed class ShopAwardSourceDataProxy : BaseDataProxy
{
    public new const string NAME = nameof(ShopAwardSourceDataProxy);

    private const string Table = @"ShopCompetitionScene\Config\AwardResultSource";

    public ShopAwardSourceDataProxy(string name, ShopAwardSourceData data) : base(name, data)
    {
        SetDeserializePath(Table);
        DeserializeDataResource<ShopAwardSourceData>(false);
    }

    /// <param name="result">1 for a won match.</param>
    public int GetAwardNum(int duanwei, int result)
    {
        var row = ((ShopAwardSourceData)Data!).datas.Find(row => Cell.Number(row.level) == duanwei);
        return Cell.Number(result == 1 ? row?.SucessAward : row?.failAward);
    }
}

public sealed class ShopRankSourceDataProxy : BaseDataProxy
{
    public new const string NAME = nameof(ShopRankSourceDataProxy);

    private const string Table = @"ShopCompetitionScene\Config\RankSource";

    public ShopRankSourceDataProxy(string name, ShopRankSourceData data) : base(name, data)
    {
        SetDeserializePath(Table);
        DeserializeDataResource<ShopRankSourceData>(false);
    }

    public List<RankAwardInfo> Rows => ((ShopRankSourceData)Data!).datas;

    public int GetAwardNum(int ranknum) => Cell.Number(Rows.Find(row => Cell.Number(row.level) == ranknum)?.award);
}
