/*
 * Opens the bag and the dialogs behind its cells on sample data, taps them as a player would, and
 * compares the words on screen with the player's records. The samples come from BagSamples, and
 * the world has to advance before the cells show their contents.
 */
using ClientDefine;
using Engine;
using Gallery;
using Review;

namespace Game.Tests.Hall;

public sealed class BagPopupTests : PopupStage
{
    /// <summary>
    /// Looked up anew at each use, because tests replace the bag or reload the player data.
    /// </summary>
    private static Store.PlayerBag Bag => Records.PlayerData!.bag;

    /// <summary>
    /// The four cases fit rows of four with at least 16 cells and one always free: 15 things leave
    /// one of 16, while 16 things need a fifth row.
    /// </summary>
    [Theory]
    [InlineData(0, 16)]
    [InlineData(15, 16)]
    [InlineData(16, 20)]
    [InlineData(20, 24)]
    public void The_bag_always_has_room_left(int things, int cells)
    {
        var dialog = BagSamples.Bag(isFull: false);
        Bag.ownedGoods = [.. Enumerable.Range(1, things).Select(id => new Store.GoodsOwnedInfo { id = $"{id}", count = 1 })];
        World.Advance(0.5);
        Assert.Equal(cells, dialog.scrollView.Count);
    }

    [Fact]
    public void Boxes_are_opened_by_the_number_that_was_chosen()
    {
        var cells = BagSamples.Bag(isFull: true).scrollView;
        World.Advance(0.5);
        Assert.StartsWith("散装猫粮 12 箱子 5 黄金宝箱 1", Words(cells.Object));
        TapOn(cells.RowAt(1)!.Object);
        var opener = World.FindAll<OpenBoxUIDialog1>().Single();
        // Six additions reach the limit of five owned boxes from any start, so the two
        // subtractions end at 3, and opening those leaves 2.
        foreach (string button in (string[])["btn_subtract", .. Enumerable.Repeat("btn_add", 6), "btn_subtract", "btn_subtract"])
            Tap(opener, button);

        Assert.Contains("3/5", Words(opener.Object));
        Tap(opener, "btn_open");
        World.Advance(0.5);
        Assert.Contains("箱子 2 黄金宝箱", Words(cells.Object));

        long coins = Records.PlayerData!.allIncome;
        TapOn(cells.RowAt(2)!.Object);
        opener = World.FindAll<OpenBoxUIDialog1>().Single();
        // A single box offers no number to choose.
        Assert.DoesNotContain("1/1", Words(opener.Object));
        Tap(opener, "btn_open");
        Assert.DoesNotContain("黄金宝箱", Words(cells.Object));
        Assert.Equal(coins + 300, Records.PlayerData.allIncome);
    }

    [Fact]
    public void Everything_else_tells_what_it_is()
    {
        var cells = BagSamples.Bag(isFull: true).scrollView;
        World.Advance(0.5);
        TapOn(cells.RowAt(13)!.Object);
        Assert.Contains("竹鱼竿 拥有 1 江小鱼送的", Words(World.FindAll<BagDetailUIDialog>().Single().Object));
    }

    [Fact]
    public void Temporary_goods_count_down_to_four_in_the_morning_and_are_gone()
    {
        var cells = BagSamples.Bag(isFull: true).scrollView;
        World.Advance(2.5);
        // Nearly 18 hours remain until four, so the day starts at about ten in the morning.
        Assert.Matches(@"加步沙漏 2 17:59:5\d", Words(cells.Object));
        ((ManualClock)World.Time.Host).Pass(18 * 3600);
        World.Advance(2);
        Assert.DoesNotContain("加步沙漏", Words(cells.Object));
        // Reloading shows that the removal was stored and not only hidden.
        Records.LoadPlayerData();
        Assert.Empty(Bag.ownedTemporaryGoods);
    }

    [Fact]
    public void The_pet_shops_box_shows_what_it_gave()
    {
        var box = BagSamples.PetShopBox();
        // The bag is emptied before the box hands out its contents, so what is found afterwards
        // came from the box.
        Records.PlayerData!.bag = new();
        World.Advance(0.5);
        var food = Assert.Single(Bag.ownedCatFood);
        var snack = Assert.Single(Bag.ownedSnacks);
        string foodName = Records.CatFoodEditData!.datas.Find(row => row.id == food.id)!.name;
        Assert.Contains($"+{food.count} {foodName} +{snack.count} ", Words(box.Object));
    }
}
