using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Sells rewards for the tokens that fountain and balloon give.</summary>
public sealed class TreviFountainShopUIFormMediator : OfferMediator<TreviFountainShopUIForm, TreviFountainShopUIFormMediator>
{
    private MoneyType money;

    protected override void Open(object? data)
    {
        money = data as MoneyType? ?? MoneyType.Crystal;
        bool isForBells = money == MoneyType.Bell;
        view.title.Text = isForBells ? "铃铛商店" : "许愿商店";
        view.kept.Text = isForBells ? "没花完的铃铛留着，下次吹气球接着用" : "没花完的水晶留着，下次许愿接着用";
    }

    protected override void Refresh()
    {
        view.tokens.Show(money);
        base.Refresh();
    }

    protected override IEnumerable<Offer> ListOffers() => TreviFountainRule.GetShopList(money == MoneyType.Bell).Select(row =>
    {
        var goods = BigRewardOutput.Parse(row.rewards);
        string name = Rule.GetGoodsDetailInfo((int)goods.type, goods.id).name;
        var offer = new Offer(name, "", [goods]) { Note = $"x{goods.num}" };
        return TreviFountainRule.IsCheck(row.rewards) ? offer with { Label = "已拥有" }
            : offer with { Label = $"{row.consume}", Icon = $"Money/{money:D}", Take = () => BuyOrAsk(name, goods, row.consume) };
    });

    /// <summary>What takes many wishes to save for is asked about: the row above or below may be what the player saves for.</summary>
    private void BuyOrAsk(string name, BigRewardOutput goods, int price)
    {
        if (price < TurningPrice.Dear || ProxyCollection.bagProxy.GetMoney(money) < price)
        {
            Buy(goods, price);
            return;
        }

        string tokens = Rule.GetGoodsDetailInfo((int)GoodsBigType.Money, $"{money:D}").name;
        TurningPrice.Ask(money, $"花{price}{tokens}\n换{name}吗？", () =>
        {
            if (view.Alive() != null)
                Buy(goods, price);
        }, "换");
    }

    private void Buy(BigRewardOutput goods, int price)
    {
        var purpose = money == MoneyType.Bell ? MoneyConsumeType.BlowBalloon : MoneyConsumeType.TreviFountain;
        bool isPaid;
        using (new ZRK_Files.WriteGroup())
        {
            isPaid = ProxyCollection.bagProxy.Spend(purpose, money, price);
            if (isPaid)
                BigRewardCommand.GetReward(goods, useUnlockMenu: true);
        }

        if (isPaid)
            Announce([goods]);
        else
            MoneyNotEnoughCommand.ShowWaysToPay(money, price);
    }
}
