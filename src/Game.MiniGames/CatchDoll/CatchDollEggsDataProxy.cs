/*
 * Loads the table of eggs when constructed, finds rows by id and draws new pools. GetEggs keeps
 * the rows that IsOffered admits and then draws from that same list for each place in the pool, so
 * one kind can come up repeatedly. Draw also picks the reward inside an egg.
 */
using Engine;
using QVFW;
using static CatchDollScene.ProConst.ConstValue;

namespace CatchDollScene;

[Serializable]
public sealed class CatchDollEggsData : BaseData
{
    public List<EggsInfo> datas = [];
}

/// <summary>The table of the claw machine's eggs, and the draw of a new pool.</summary>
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
    /// A row is restricted only if its unlockShopLevel reads "1" with a number up to 200; then
    /// param1 decides. With "3,2" it is offered after 0 or 1 catches and refused after 2.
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
        return [.. Enumerable.Range(0, EggsCountInPool).Select(_ => Draw(offered, row => row.PR)).OfType<EggsInfo>()];
    }

    /// <summary>
    /// With weights 2, 3 and 5, a roll of 4 falls to 2 and then to -1, which picks the second. An
    /// empty list or weights of only 0 give null.
    /// </summary>
    internal static T? Draw<T>(List<T> among, Func<T, int> weight) where T : class
    {
        int left = World.Current.Random.Next(among.Sum(weight));
        return among.Find(each => (left -= weight(each)) < 0);
    }

    /// <summary>
    /// "3,2" becomes ("3", 2). Text without a number in second place is returned whole with 0, so a
    /// bare "1" still counts as kind "1".
    /// </summary>
    private static (string Kind, int Value) Pair(string text) =>
        text.Split(',') is [var kind, var second, ..] && int.TryParse(second, out int value) ? (kind, value) : (text, 0);
}
