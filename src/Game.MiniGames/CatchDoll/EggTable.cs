/*
 * Loads the table of eggs and decides which of them fill the machine's pool. The proxy reads the
 * rows in its constructor, and callers reach it through Current once the shell has registered it.
 * GetEggs keeps the rows that pass IsOffered and then picks from them by weight with Draw.
 */
using Engine;
using Gloabal;
using QVFW;
using static CatchDollScene.ProConst.ConstValue;

namespace CatchDollScene;

[Serializable]
public sealed class CatchDollEggsData : BaseData
{
    public List<EggsInfo> datas = [];
}

[Serializable]
public sealed class EggsInfo
{
    public string id = "";
    public string name = "";
    public string content = "";
    public int type;
    public string icon = "";
    public string unlockShopLevel = ""; // "1,n" with n up to 200 lets param1 apply
    public int PR; // weight in the pool
    public string param1 = ""; // when it leaves the pool: "1,0" once the collection is whole, "2,n" always, "3,n" after n rewards
    public string param2 = ""; // rewards: "type,id,count,weight" joined by "#"
    public int basetime; // seconds until it opens

    public string PicturePath() => "CatchDollScene/Textures/egg" + icon;
}

public sealed record EggReward(GoodsBigType goodBigType, int id, int count, int PR)
{
    /// <summary>
    /// Parsing is lazy, so a malformed number or an entry with fewer than four parts throws only
    /// while the result is enumerated.
    /// </summary>
    public static IEnumerable<EggReward> ParseAll(string? text) => (text ?? "").Split('#', StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => Array.ConvertAll(entry.Split(','), int.Parse))
        .Select(parts => new EggReward((GoodsBigType)parts[0], parts[1], parts[2], parts[3]));
}

public sealed class CatchDollEggsDataProxy : BaseDataProxy
{
    public new const string NAME = "MiniGameCatchDollEggs";

    private const int LevelBound = 200;

    public CatchDollEggsDataProxy() : base(NAME, new CatchDollEggsData())
    {
        SetDeserializePath(@"CatchDollScene\Config\" + NAME);
        DeserializeDataResource<CatchDollEggsData>(useThread: false);
    }

    public static CatchDollEggsDataProxy Current => (CatchDollEggsDataProxy)Facade.GetInstance().RetrieveProxy(NAME)!;

    public CatchDollEggsData CatchDollEggs_Data => (CatchDollEggsData)Data!;

    /// <summary>
    /// With unlockShopLevel "1,5", a param1 of "3,2" offers the row while its saved count is 0 or
    /// 1, and "2,n" needs n above 200. With "1,201" param1 is ignored and the row is offered.
    /// </summary>
    public static bool IsOffered(EggsInfo row, int collections, CatchDollDataArchive saved) =>
        Pair(row.unlockShopLevel) is not ("1", <= LevelBound) || Pair(row.param1) switch
        {
            ("1", _) => collections < CollectionsCount,
            ("2", var level) => level > LevelBound,
            ("3", var times) => saved.GetBeCatchTimes(row.id) < times,
            _ => true,
        };

    public EggsInfo? GetEggByTypeID(string id) => CatchDollEggs_Data.datas.Find(row => row.id == id);

    /// <summary>Draws a new pool by the rows' weights; an empty one when no row has any.</summary>
    public List<EggsInfo> GetEggs()
    {
        int collections = ProxyCollection.bagProxy.GetCollectionsCount();
        var offered = CatchDollEggs_Data.datas.FindAll(row => IsOffered(row, collections, CatchDollArchiveProxy.Current.CatchDoll_Archive));
        // The draws are independent, so one row can come several times. OfType drops the nulls of
        // failed draws.
        return [.. Enumerable.Range(0, EggsCountInPool).Select(_ => Draw(offered, row => row.PR)).OfType<EggsInfo>()];
    }

    /// <summary>
    /// Subtracts the weights in list order until the random number falls below zero. With weights
    /// 20, 30 and 50, a 35 leaves 15 and then -15, so the second is drawn. A weight of zero is
    /// never drawn.
    /// </summary>
    internal static T? Draw<T>(List<T> among, Func<T, int> weight) where T : class
    {
        int left = World.Current.Random.Next(among.Sum(weight));
        return among.Find(each => (left -= weight(each)) < 0);
    }

    /// <summary>
    /// Without a readable second number the whole text becomes the kind: "3" gives ("3", 0), but
    /// "3,x" gives ("3,x", 0), which matches no rule.
    /// </summary>
    private static (string Kind, int Value) Pair(string text) =>
        text.Split(',') is [var kind, var second, ..] && int.TryParse(second, out int value) ? (kind, value) : (text, 0);
}
