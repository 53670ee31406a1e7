/*
 * Checks what boxes, visiting cats and the player's own cats give, and how fondness grows. Each
 * test sets up places, cats or the visit queue of YardCatStage and calls the rules directly.
 * Reopen loads the records again, so checks after it see only what was stored.
 */
using GameRuleSpace;
using static ClientDefine.Store;
using static GameRule;

namespace Game.Tests.Hall;

public sealed class YardBoxTests : YardCatStage
{
    [Fact]
    public void Boxes_of_the_bag_hold_bottles_and_fragments_that_make_goods()
    {
        var bag = Player.bag;
        bag.boxNum = 5;
        bag.ownedfrags = [];
        bag.ownedGoods = [];
        Cat.OpenBagBox(3);
        bag = Saved.bag;
        Assert.Equal(2, bag.boxNum);
        // Three boxes with one to six bottles each.
        Assert.InRange(bag.powerBottleNum, 3, 18);
        // Goods are turned back into the fragments they cost, whose row id is 17 higher: goods 3
        // belongs to row 20. With the loose ones they make ten a box.
        int ofGoods = bag.ownedGoods.Sum(goods =>
            goods.count * Records.GoodsEditData!.datas.Find(row => row.id == $"{int.Parse(goods.id) + 17}")!.fragLimit);
        Assert.Equal(30, ofGoods + bag.ownedfrags.Sum(fragment => fragment.count));
    }

    [Fact]
    public void A_cat_that_was_played_with_gives_its_collection_once()
    {
        Yard.appearCats.Add(new() { id = "1", interactCount = 2 });
        Place("2").cats = [new() { catId = "1", boxNum = 1, catLikeHeart = 3 }];
        // Raises the count from 2 to 3, after which the first opening gives the piece and no
        // bottles. The second gives bottles and no further piece.
        Cat.IncreaseCatInteractCount("1");
        GameRule_Cat.OpenBox("2");
        Reopen();
        Assert.Equal("1", Place("2").cats[0].collectionId);
        Assert.Equal(0, Place("2").cats[0].boxNum);
        Assert.Equal(0, Player.bag.powerBottleNum);
        Assert.True(Assert.Single(Player.bag.ownedCollections, piece => piece.id == "1").isNew);
        GameRule_Cat.OpenBox("2");
        Assert.InRange(Player.bag.powerBottleNum, 1, 6);
        Assert.Equal(1, Owned(Player.bag.ownedCollections, "1"));
    }

    [Fact]
    public void A_cat_leaves_its_box_once_and_goes()
    {
        Place("2").cats = [new() { catId = "9", boxNum = 2, catLikeHeart = 3 }];
        Place("3").cats = [new() { catId = "10", catLikeHeart = 3 }];
        Assert.True(Cat.CheckPickupUICat("2", out var pickedUp));
        // The same harvest is sent twice, but its two boxes and three points of fondness count
        // once.
        for (int time = 0; time < 2; time++)
            Cat.PickAndSendHarvestUI(pickedUp);

        // Place 2 has been emptied, the cat at place 3 has no box, and there is no place 9.
        Assert.False(Cat.CheckPickupUICat("2", out _) || Cat.CheckPickupUICat("3", out _) || Cat.CheckPickupUICat("9", out _));
        Reopen();
        Assert.Equal(2, Player.bag.boxNum);
        Assert.Equal(3, LikabilityOf("9"));
        Assert.Empty(Place("2").cats);
        Assert.Single(Place("3").cats);
    }

    [Fact]
    public void The_players_own_cats_give_theirs_for_snacks()
    {
        var cat = Cat.GetOwnedCat("2")!;
        cat.interactCount = 0;
        cat.givenInteractLimit = 0;
        // Both counters start at zero; the third snack brings piece 3 and the tenth piece 4.
        Assert.Equal(["", "", "3", "", "", "", "", "", "", "4", "", ""], Enumerable.Range(0, 12).Select(_ => Cat.GetCollectionId("2")));
    }

    [Fact]
    public void Cats_grow_fonder_by_meals_beside_a_good_toy()
    {
        Cat.CalculateCatLikable("1", "9");
        Assert.Equal(0, LikabilityOf("9"));
        Queue.Add(Visit(500, "1", "9"));
        Cat.CalculateCatLikable("1", "9");
        // Whole-number division rounds the sum down to an even number: 7 would give 6. Without a
        // planned visit the meal before gave nothing.
        int gain = (Cat.GetCatRow("9")!.baseLikable + (2 * Records.CatToyEditData!.datas.Find(toy => toy.id == "1")!.baseLikable)) / 2 * 2;
        Assert.Equal(gain, LikabilityOf("9"));
        for (int meal = 0; meal < 9; meal++)
            Cat.CalculateCatLikable("1", "9");

        // Nine further meals stop at 100, and a direct addition is then refused.
        Assert.Equal(100, LikabilityOf("9"));
        Assert.False(Cat.CalculateCatLikable("9", 5, true));
    }
}
