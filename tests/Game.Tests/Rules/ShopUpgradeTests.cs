/*
 * Runs the shop's upgrade as the game does, by sending ShopUpgradeCommand, and checks what it
 * takes and what it gives. Begin prepares a level without open tasks and without gold and returns
 * the price, and Upgrade sends the command and lets the world run on. The last test goes through
 * the login instead, which hands out what a level already reached should have brought.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;

namespace Game.Tests.Rules;

public sealed class ShopUpgradeTests : IDisposable
{
    private readonly PaymentStage stage = new(new MemoryPlayerFiles(), new MemoryPlayerFiles());

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(3, 0, false)]
    [InlineData(6, 5, false)]
    [InlineData(7, 0, true)]
    public void An_upgrade_takes_its_price_and_brings_the_level(int level, int left, bool isUploaded)
    {
        long price = Begin(level);
        PlayerProgress.SetMoney(MoneyType.Gold, price - 1);
        Upgrade();
        Assert.Equal(level, Archive.shopLevel);
        Assert.Equal(price - 1, Bag.GetMoney(MoneyType.Gold));

        // The player has price - 1, so this makes price + left, and exactly left must remain. Of
        // the three rows only the step from 7 to 8 sends the save to the server.
        Bag.UpdateMoney(MoneyType.Gold, left + 1);
        Upgrade();
        Assert.Equal(level + 1, Archive.shopLevel);
        Assert.Equal(level + 1, Archive.shopUnlockProgress);
        Assert.Equal(left, Bag.GetMoney(MoneyType.Gold));
        Assert.Equal(isUploaded, stage.Network.Asked.Contains("saveshop.html"));
        Assert.Contains(ProxyCollection.taskProxy.data.ownedShops,
            task => ProxyCollection.taskSourceProxy.GetShopTask(task.id)!.unlockShopLevel == level + 1);

        // Reaching level 4 brings the pond and the plant box, and both must be full from the
        // start.
        if (level == 3)
        {
            var pond = ProxyCollection.GetFacade().InstanceProxy<OwnedFishingDataProxy>().data;
            var box = ProxyCollection.GetFacade().InstanceProxy<OwnedPlantDataProxy>().data;
            Assert.Equal(pond.maxCapacity, pond.rewards.Count);
            Assert.Equal(box.maxCapacity, box.rewards.Count);
        }
    }

    [Fact]
    public void Open_tasks_hold_the_shop_back()
    {
        Begin(2);
        // Begin has left no open tasks, so those of level 2 are opened here. With gold in plenty
        // they are the only obstacle, and a refused upgrade must cost nothing.
        KVX.Rule.Task.UnlockShopTask();
        Bag.UpdateMoney(MoneyType.Gold, 1_000_000_000);
        Upgrade();
        Assert.Equal(2, Archive.shopLevel);
        Assert.Equal(1_000_000_000, Bag.GetMoney(MoneyType.Gold));
    }

    [Fact]
    public void A_dish_that_an_update_moves_to_a_level_that_was_given_already_is_taught_at_the_next_login()
    {
        const string Cappuccino = "5";
        Begin(3);
        Bag.data.ownedFoodMenu.datas.RemoveAll(dish => dish.id == Cappuccino);
        // The login must find a save without the dish. The count further down grows by exactly
        // one, so no other dish is added or doubled.
        Bag.Save(GoodsBigType.FoodMenu);
        int dishes = Bag.data.ownedFoodMenu.datas.Count;
        Logon.LoadResource();
        Assert.NotNull(Bag.data.ownedFoodMenu.GetData(Cappuccino));
        Assert.Equal(dishes + 1, Bag.data.ownedFoodMenu.datas.Count);
    }

    /// <summary>A shop whose tasks are done.</summary>
    private static long Begin(int level)
    {
        ProxyCollection.playerProxy.UpdateShopLevel(level);
        ShopUnlock.CheckUnlock(false);
        Bag.UpdateMoney(MoneyType.Gold, -Bag.GetMoney(MoneyType.Gold));
        return ProxyCollection.GetFacade().InstanceProxy<ShopLevelSourceDataProxy>().datas.Find(row => row.id == level)!.coin;
    }

    private void Upgrade()
    {
        ProxyCollection.GetFacade().SendDisposableCommand<ShopUpgradeCommand>();
        // Half a second of world time lets the command finish its work before anything is checked.
        stage.World.Advance(0.5);
    }
}
