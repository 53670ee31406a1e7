/*
 * Checks that saves made before unlocks moved between shop levels lose nothing and get what they
 * are now owed. ComeFromBefore prepares such a save and loads it, and the tests then ask
 * ShopUnlock and the bag what is open, announced or given. FirstLevelOf supplies the level at
 * which a row used to open, which is the measure of what the player had. The archive and the bag
 * come from PlayerStage, so the stage must exist before a test touches them.
 */
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;

namespace Game.Tests.Rules;

/// <summary>Saves from before the shop's levels opened other things than they do now.</summary>
public sealed class MovedUnlocksTests : IDisposable
{
    private const string Tart = "10";
    private const string Chestnut = "13";

    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(6)]
    [InlineData(22)]
    [InlineData(40)]
    public void A_save_keeps_every_entrance_place_and_game_that_it_had(int level)
    {
        ComeFromBefore(level);

        // Collects what the save had by the former levels: a row with formerLevel 5 and shopLevel
        // 9 counts at level 6. The type text holds entries parted by '#', with fields parted by
        // commas, so "15,3#60,7" becomes two entries whose first field is the kind.
        var had = ProxyCollection.unlockProxy.data.datas.Where(row => FirstLevelOf(row) <= level)
            .SelectMany(row => row.type.Split('#')).Select(entry => entry.Split(',')).ToList();
        foreach (string[] entrance in had.Where(entry => entry[0] == "15"))
        {
            Assert.True(ShopUnlock.IsEntrancenOpened(Enum.Parse<UnlockEntranceType>(entrance[1])), $"Entrance {entrance[1]} is closed");
        }

        foreach (string[] known in had.Where(entry => entry[0] == "60"))
        {
            var game = ProxyCollection.GetFacade().InstanceProxy<GameSourceDataProxy>().datas.Find(row => row.id == known[1])!;
            Assert.True(ShopUnlock.LevelOf(game) <= level, game.name + " is closed");
        }

        // Each number in this list is the shop level that opens one more place, so those up to the
        // current level must match the old entries of kind 36.
        int places = Definition.Global.g_UnlockShopLevel[UnlockShopType.Cell_Cat].Count(open => open <= level);
        Assert.Equal(had.Count(entry => entry[0] == "36"), places);
    }

    [Fact]
    public void What_was_open_before_is_not_announced_again()
    {
        ComeFromBefore(12);
        Archive.shopLevel = 20;
        var told = ShopUnlock.CheckUnlock(true).Where(unlock => unlock.show).Select(unlock => unlock.description).ToList();
        Assert.DoesNotContain("排行榜", told);
        Assert.DoesNotContain("会员卡", told);
        // Without one announcement that must appear, an empty list would pass the two checks
        // above.
        Assert.Contains("餐品：焦糖玛奇朵", told);
    }

    [Fact]
    public void A_new_shop_gets_to_know_things_at_their_new_levels()
    {
        // Unlike ComeFromBefore, this leaves levelBeforeMoves alone, so the new levels apply and
        // loading owes no gifts.
        Archive.shopLevel = 12;
        ShopUnlock.CheckUnlock(false);
        Logon.LoadResource();
        Assert.False(ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Ranking));
        Assert.Empty(ShopUnlock.TakeLateGifts());
    }

    [Fact]
    public void A_cat_that_has_moved_to_a_level_already_passed_comes_at_once_and_the_next_one_at_its_level()
    {
        ComeFromBefore(40);

        // The game was closed before it could tell of the gifts.
        Logon.LoadPresetResource();
        Logon.LoadResource();
        Assert.Equal([Tart], ShopUnlock.TakeLateGifts().Where(gift => gift.type == GoodsBigType.Cat).Select(gift => gift.id));
        Assert.True(Bag.Has(GoodsBigType.Cat, Tart));
        Assert.False(Bag.Has(GoodsBigType.Cat, Chestnut));

        Logon.LoadResource();
        Assert.Empty(ShopUnlock.TakeLateGifts());

        Archive.shopLevel = 46;
        ShopUnlock.CheckUnlock(true);
        Assert.True(Bag.Has(GoodsBigType.Cat, Chestnut));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_drawn_the_cat_before_gets_the_box_that_stands_in_for_it(bool hasPassed)
    {
        const int InBox = 80;
        Bag.BuyCat(Tart);
        // Read after the cat is bought, so its price cannot disturb the comparison at the end.
        long diamonds = Bag.GetMoney(MoneyType.Diamond);

        // The box can come by two ways: at loading, when level 35 was already passed, or through
        // CheckUnlock, when the shop rises from 34 to 35. Both must pay the same 80 diamonds, and
        // once.
        if (hasPassed)
        {
            ComeFromBefore(35);
        }
        else
        {
            ComeFromBefore(34);
            Archive.shopLevel = 35;
            Assert.Contains(ShopUnlock.GetUnlockByLevel(35), unlock => unlock.description == "蛋挞早就来啦：幸运安慰盒");
            Assert.Contains(ShopUnlock.CheckUnlock(true), unlock => unlock.description == "蛋挞早就来啦：幸运安慰盒");
        }

        Assert.Equal(diamonds + InBox, Bag.GetMoney(MoneyType.Diamond));
    }

    /// <summary>The level that opened something for the player of an earlier version.</summary>
    private static int FirstLevelOf(UnlockSourceData row) => row.formerLevel > 0 ? row.formerLevel : row.shopLevel;

    private static void ComeFromBefore(int level)
    {
        // The whole save has to be in place before LoadResource, which settles what an old save
        // keeps and is owed.
        Archive.shopLevel = level;
        Archive.shopUnlockProgress = level;
        Archive.levelBeforeMoves = -1;
        ProxyCollection.playerProxy.UpdateShopLevel(level);
        Logon.LoadResource();
    }
}
