using Engine;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Fills slots of the style "offer-goods" with goods. A tap on one explains the goods.</summary>
public static class GoodsSlots
{
    /// <summary>Fills the children of <paramref name="slots"/> and hides those that are left over.</summary>
    public static void Show(SceneObject slots, IReadOnlyList<BigRewardOutput> goods)
    {
        for (int i = 0; i < slots.Children.Count; i++)
        {
            slots.Children[i].ActiveSelf = i < goods.Count;
            if (i < goods.Count)
                Show(slots.Children[i], goods[i]);
        }
    }

    public static void Show(SceneObject slot, BigRewardOutput goods)
    {
        slot.ShowGoods(goods.type, goods.id, goods.num);
        SelfFunction.AddClickListener(slot.Get<Button>(), () => Explain(goods));
    }

    public static void Explain(BigRewardOutput goods) => Base.ShowDetailDialog(goods, BuyGoodsFrom.LuckyBox);
}
