using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>A reward of the calendar.</summary>
/// <param name="isSpecail">Whether it is an extra reward, given once <paramref name="day"/> other rewards have been taken.</param>
public sealed record SignInViewInfo(int day, GoodsBigType type, string rewardId, int count, int status, bool isSpecail)
{
    public const int Locked = 0, Waiting = 1, Taken = 2;

    private readonly Rule.GoodsDetailInfo goods = Rule.GetGoodsDetailInfo((int)type, rewardId);

    public string name => goods.name;

    /// <summary>The rarity of the goods; 0 for kinds that have none.</summary>
    public int level => goods.quality;

    public Picture? imgSprite => Rule.LoadGoodsIcon(type, goods.spriteName);

    /// <param name="reward">The id of the goods, a comma and their number.</param>
    public static SignInViewInfo Of(int day, int type, string reward, int status, bool isSpecail)
    {
        var prize = BigRewardOutput.Parse($"{type},{reward}");

        // The player may have won the calendar's cat or dish elsewhere, and gets something else in its place then.
        if (status != Taken)
            prize = Gift.OrComfort(prize);

        return new(day, prize.type, prize.id, (int)prize.num, status, isSpecail);
    }
}
