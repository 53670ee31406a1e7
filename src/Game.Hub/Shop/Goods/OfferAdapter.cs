using System.Numerics;
using Dialog3D;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Offers that can each be bought once. A tap opens the detail of the goods, which charges the price.</summary>
public abstract class OfferAdapter : Adapter<GoodsViewData>
{
    private const float PopTime = 0.3f;
    private const float PopStagger = 0.03f;

    /// <summary>The stamp on an offer that the player has taken.</summary>
    protected abstract string StampOfBought { get; }

    /// <summary>Marks the offer with this place number as bought. Returns its position in the list, or -1.</summary>
    public int SetIsBuy(int place)
    {
        int position = dataList?.FindIndex(goods => goods.place == place) ?? -1;
        dataList?.ElementAtOrDefault(position)?.HasBuy = true;
        return position;
    }

    /// <summary>Shows newly drawn offers, which pop up one after the other.</summary>
    public void Restock(List<GoodsViewData> offers)
    {
        dataList = offers;
        NotifyDataChanged();

        for (int position = 0; position < offers.Count; position++)
        {
            if (GetItemView(position)?.Need("content") is not { } content)
                continue;

            content.LocalScale = Vector3.Zero;
            content.ScaleTo(1, PopTime).Ease(Ease.OutBack).After(position * PopStagger);
        }
    }

    /// <summary>
    /// Marks what the player has got elsewhere, such as in the paid shop, where players without enough money are led.
    /// </summary>
    public void ShowOwned()
    {
        if (dataList != null)
            NotifyDataChanged();
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var goods = dataList![position];
        var content = itemView.Need("content");
        content.ActiveSelf = goods.id.Length > 0;
        if (!content.ActiveSelf)
            return itemView;

        content.Need<Text>("name").Text = goods.name;
        content.Need<Text>("price/Text").Text = $"{goods.price}";
        content.Need<Image>("price/Image").Picture = goods.moneySprite;
        content.Need("price").ActiveSelf = goods.IsForSale;
        content.Need("sold").ActiveSelf = !goods.IsForSale;
        content.Need<Text>("sold/stamp").Text = goods.HasBuy ? StampOfBought : "已拥有";
        Fill(content, goods);
        SelfFunction.AddClickListener(content.Get<Button>(), () =>
        {
            Log.Info("Click:" + position);
            ShowBuyDialog(goods);
        });
        return itemView;
    }

    /// <summary>Opens the detail of an offer, without a price if the player has bought it or owns the goods already.</summary>
    public void ShowBuyDialog(GoodsViewData goods)
    {
        var input = new BuyGoodsInput
        {
            goodsType = goods.goodsType,
            id = goods.id,
            count = goods.count,
            from = BuyGoodsFrom.RMBShop,
            isAD = goods.isAD && goods.IsForSale,
            money = goods.IsForSale ? new(goods.moneyType, goods.price) : new(),
        };
        input.OnSuccess = () =>
        {
            // The shop may have got other goods at midnight, while the detail was open.
            if (dataList!.Contains(goods))
            {
                SavePurchase(goods);
                NotifyDataChanged(SetIsBuy(goods.place));
            }

            Announce(goods);
            Broadcast.Send(DialogBroadcast.GoodsBought, input);
        };
        KVX.Rule.Base.ShowDetailDialog(input);
    }

    /// <summary>Fills what the shops show in their own ways.</summary>
    protected abstract void Fill(SceneObject content, GoodsViewData goods);

    protected abstract void SavePurchase(GoodsViewData goods);

    protected abstract void Announce(GoodsViewData goods);
}
