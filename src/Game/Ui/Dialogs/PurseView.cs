using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>Drives the look "hub-purse": shows how much of one money the player has, and counts when that changes.</summary>
public sealed class PurseView : Component
{
    private MoneyType money;
    private long shown;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    public void Show(MoneyType type)
    {
        if (type != money)
        {
            money = type;
            shown = Bag.GetMoney(type);
            Object.Need<Image>("Image").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{type:D}");
            CountTo(shown);
        }

        Refresh();
    }

    public void Refresh()
    {
        if (money == MoneyType.None)
            return;

        long owned = Bag.GetMoney(money);
        if (owned != shown)
            CountTo(owned);
    }

    private void CountTo(long amount)
    {
        Object.Need("Text").GetOrAdd<TextAni>().PlayAni(shown, amount);
        shown = amount;
    }
}
