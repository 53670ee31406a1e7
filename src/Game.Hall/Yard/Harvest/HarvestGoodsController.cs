using Engine;
using KVX;
using Review;

/// <summary>
/// One kind of thing from the box. For fragments it shows how many the player has and how many are needed, not how many were in the box.
/// </summary>
public sealed class HarvestGoodsController : Component
{
    private const int Seed = 0, Fragment = 1, FishFood = 2, Droppings = 3;

    public void InitData(int produceType, string produceCode, int produceCount)
    {
        switch (produceType)
        {
            case Seed:
                Show(Ware.Seed, produceCode, $"+{produceCount}");
                break;
            case Fragment:
                ShowFragment(produceCode);
                break;
            case FishFood:
                Show(Ware.Bait, produceCode, $"+{produceCount}");
                break;
            case Droppings:
                Show(Ware.Manure, GameRule.Cat.GetShitBySandBox()?.id ?? "", $"+{produceCount}");
                break;
        }
    }

    private void ShowFragment(string id)
    {
        var bag = ResourceManager.Instance.PlayerData!.bag;
        int whole = Util.GetListDataById(GameRule.Cat.FragIdToGoodId(id), bag.ownedGoods)?.count ?? 0;
        Show(Ware.Goods, id, $"{Util.GetListDataById(id, bag.ownedfrags)?.count ?? 0}/{Ware.GoodsRow(id)?.fragLimit}", whole);
    }

    private void Show(Ware ware, string id, string count, int whole = 0)
    {
        Object.Draw("img_good", ware.PictureOf(id));
        Object.Write("txt_name", ware.NameOf(id));
        Object.Write("txt_count", count);
        Object.Need("redBg").ActiveSelf = whole > 0;
        Object.Write("redBg/Text", $"{whole}");
    }
}
