using Dialog3D;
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
        var offer = new Offer(Rule.GetGoodsDetailInfo((int)goods.type, goods.id).name, "", [goods]) { Note = $"x{goods.num}" };
        return TreviFountainRule.IsCheck(row.rewards) ? offer with { Label = "已拥有" }
            : offer with { Label = $"{row.consume}", Icon = $"Money/{money:D}", Take = () => Buy(goods, row.consume) };
    });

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
