/*
 * Gives access to the tables of the balloon, the fountain, the lucky boxes, the wheel and the
 * other games of chance. Each RowTableProxy or RecordTableProxy passes its file path to the base
 * class, through which the rows are reached as datas or the record as data. The balloon proxy
 * instead reads two files itself and joins them in one object. The proxies for the balloon, the
 * fountain's costs and the doll skills also look up or draw rows for their callers.
 */
using Dialog3D;
using QVFW;

namespace Gloabal;

/// <summary>The tables of the lotteries, each with the questions that are asked of it.</summary>
public class BlowBalloonSourceProxy : BaseProxy
{
    /// <summary>
    /// Keyed by text, as a row's id is a string; a pump's number must become text before the
    /// lookup.
    /// </summary>
    private readonly RowIndex<string, BlowBalloonSourceData_Explosionprobability> byPump = new(row => row.id);

    /// <summary>
    /// Sets Data at construction, which the cast in data relies on.
    /// </summary>
    public BlowBalloonSourceProxy() => Data = new BlowBalloonSourceData
    {
        probabilitys = ReadTable<BlowBalloonSourceData_Explosionprobability>(@"Davo3V\Config\BlowBalloonExplosionprobabilitySource"),
        rewards = ReadTable<BlowBalloonSourceData_reward>(@"Davo3V\Config\BlowBalloonRewardSource"),
    };

    public BlowBalloonSourceData data => (BlowBalloonSourceData)Data!;

    /// <summary>Pumps after the last one of the table have the chance of the last one.</summary>
    public int GetExplosionProbability(int num) =>
        (byPump.Find(data.probabilitys, num.ToString()) ?? data.probabilitys.LastOrDefault())?.chance ?? 0;

    /// <summary>
    /// Rows are drawn by weight, and the reward text is parsed only for the drawn one. Null when
    /// the draw gives no row.
    /// </summary>
    public BigRewardOutput? GetRandomReward() =>
        Cell.Draw(data.rewards, row => row.weight) is { } row ? BigRewardOutput.Parse(row.rewards) : null;
}

public class TreviFountainCostSourceDataProxy() : RowTableProxy<TreviFountainCostSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TreviFountainCostSource";

    private readonly RowIndex<int, TreviFountainCostSourceInfo> byThrow = new(row => row.num);

    /// <summary>
    /// The key is the number of wishes made before, so the first wish asks for 0. A count without a
    /// row costs 0; unlike the balloon's pumps, it doesn't fall back to the last row.
    /// </summary>
    public int GetCostByNum(int num) => byThrow.Find(datas, num)?.consume ?? 0;
}

public class TreviFountainShopSourceDataProxy() : RowTableProxy<TreviFountainShoptSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TreviFountainShopSource";
}

public class TreviFountainSourceDataProxy() : RowTableProxy<TreviFountainSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TreviFountainSource";
}

/// <summary>
/// Shares its row type with the fountain's shop, but consume is a price in bells here.
/// </summary>
public class BellShopSourceDataProxy() : RowTableProxy<TreviFountainShoptSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\BellShopSource";
}

public class LuckyBoxGoodsSourceData1Proxy() : RowTableProxy<LuckyBoxGoodsSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\LuckyBoxGoodsSource1";
}

/// <summary>
/// Has the same columns as the first goods table, so code for LuckyBoxGoodsSourceInfo can work with
/// either.
/// </summary>
public class LuckyBoxGoodsSourceData2Proxy() : RowTableProxy<LuckyBoxGoodsSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\LuckyBoxGoodsSource2";
}

public class LuckyBoxTypeSourceDataProxy() : RowTableProxy<LuckyBoxTypeSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\LuckyBoxTypeSource";
}

public class WheelSourceDataProxy() : RowTableProxy<WheelSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\WheelSource";
}

public class FruitMachineSourceDataProxy() : RowTableProxy<FruitMachineGoodsInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\FruitMachineSource";
}

public class CatTreasureSourceDataProxy() : RowTableProxy<CatTreasureGoodsInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CatTreasureSource";
}

public class GameSourceDataProxy() : RowTableProxy<GameSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GameSource";
}

public class GameRewardSourceDataProxy() : RowTableProxy<GameRewardSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GameRewardSource";
}

public class CollectionsSourceProxy() : RecordTableProxy<CollectionsSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"CatchDollScene\Config\MiniGameCatchDollCollections";
}

public class CollectionsSkillSourceProxy() : RecordTableProxy<CollectionsSkillSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"CatchDollScene\Config\MiniGameCatchDollSkills";

    /// <summary>The three skills of a page, the first page being 0.</summary>
    public CollectionsSkillSourceInfo[] GetAGroupSkillInfoByPage(int page) => [.. data.datas.Skip(3 * page).Take(3)];
}
