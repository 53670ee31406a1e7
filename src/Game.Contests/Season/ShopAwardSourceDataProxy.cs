using QVFW;

namespace ShopCompetitionScene;

/// <summary>The coins for a match in a grade.</summary>
[Serializable]
public sealed class AwardInfo
{
    /// <summary>The grade.</summary>
    public string level = "";

    public string SucessAward = "";
    public string failAward = "";
}

[Serializable]
public sealed class ShopAwardSourceData : BaseData
{
    public List<AwardInfo> datas = [];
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
