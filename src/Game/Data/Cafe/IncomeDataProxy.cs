/*
 * Works out how long the player must wait for the next income advert and what watching it pays.
 * Both results are computed from saved values on each call, and nothing here changes the record.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Counts the adverts that pay some of the cafe's income, and the pause until the next one.</summary>
public partial class IncomeDataProxy : FileDataProxy<IncomeData>
{
    public const string FILE_PATH = "data/incomeData.json";

    /// <summary>Seconds.</summary>
    private const int PauseBetweenAds = 15;

    public IncomeDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Load);

    public static int Income_Business_RefreshCount { get; } = 5;

    /// <summary>
    /// Falls to zero or below once the pause is over, as nothing clamps it.
    /// </summary>
    public long GetAdRemainTime() => data.refreshCountTime_Business + PauseBetweenAds - Time.current;

    public BigRewardOutput GetAdReward()
    {
        float gold = MathF.Pow(1.4f, ProxyCollection.playerProxy.Player_DataArchive!.shopLevel) * 1000;
        // Rounds first and then divides as whole numbers, dropping the remainder: shop level 1
        // gives 1400 / 6 = 233.
        return new BigRewardOutput
        {
            type = GoodsBigType.Money,
            id = MoneyType.Gold.ToString("D"),
            num = (long)MathF.Round(gold, MidpointRounding.AwayFromZero) / 6,
        };
    }
}
