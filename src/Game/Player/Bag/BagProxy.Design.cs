using KVX.Rule;

namespace Gloabal;

/// <summary>Who works in a shop, and which dishes stand on its menu.</summary>
public partial class BagProxy
{
    public void UseDesignWaiter(string id, ShopType shopType, string replacedId)
    {
        Engine.Log.Info("--UseDesignWaiter--");
        if (Bag.ownedWaiter.GetData(id) is not { } waiter)
            return;

        if (Bag.ownedWaiter.GetData(replacedId) is { } replaced)
        {
            replaced.isUsed = false;
            replaced.useTime = 0;
        }

        waiter.isUsed = true;
        waiter.shopType = shopType;
        waiter.useTime = Time.current;
        Save(GoodsBigType.Waiter);
    }

    public void UseDesignCat(string id, ShopType shopType, string replacedId = "") => UseDesign(Bag.ownedCat, id, shopType, replacedId);

    public void UseDesignFood(string id, ShopType shopType, string replacedId = "") =>
        UseDesign(Bag.ownedFoodMenu, id, shopType, replacedId);

    /// <summary>Puts a cat or a dish to work: in the place of another one or, without an id to replace, after all others.</summary>
    private void UseDesign<T>(OwnedData<T> owned, string id, ShopType shopType, string replacedId) where T : DesignedOwnedInfo, new()
    {
        if (owned.GetData(id) is not { } used)
            return;

        used.isUsed = true;
        used.shopType = shopType;
        if (string.IsNullOrEmpty(replacedId))
        {
            used.designOrder = Math.Max(0, owned.datas.Max(entry => entry.designOrder)) + 1;
        }
        else if (owned.GetData(replacedId) is not { } replaced)
        {
            Engine.Log.Error("replaced cat id is not exist in ownedCat");
        }
        else if (replaced != used)
        {
            used.designOrder = replaced.designOrder;
            replaced.designOrder = 0;
            replaced.isUsed = false;
        }

        Save(owned.bigType);
    }
}
