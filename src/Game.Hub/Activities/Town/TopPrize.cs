using Dialog3D;
using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>How the top prize of an activity is shown. Of a gift box the first content is shown, which is the most wanted one.</summary>
public readonly record struct TopPrize(Picture? Picture, string Name)
{
    public static TopPrize Of(BigRewardOutput prize)
    {
        var best = new FruitMachineGoodsViewData(prize.type, prize.id, prize.num, place: 0).Goods.FirstOrDefault() ?? prize;
        return new TopPrize(Rule.LoadGoodsSpriteById(best.type, best.id), Rule.GetGoodsDetailInfo((int)best.type, best.id).name);
    }
}
