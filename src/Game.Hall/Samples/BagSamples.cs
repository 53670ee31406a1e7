/*
 * Opens the bag and the pet shop's box popup for a freshly made sample player. Bag swaps the
 * player's whole bag object, so nothing that Make loaded into it remains, and it does so before
 * the dialog opens.
 */
using ClientDefine;
using KVX;
using Review;

namespace Gallery;

/// <summary>Opens the hall's bag, full or empty, and its boxes.</summary>
public static class BagSamples
{
    /// <param name="isFull">Whether the bag holds one thing of each kind, or nothing.</param>
    public static BagDialog Bag(bool isFull)
    {
        var player = HallPlayer.Make();
        player.bag = isFull ? FullBag() : new();
        // The timestamp is set to the present before the timer starts, so that the timer does not
        // begin with a time from the loaded player.
        player.temporaryGoodsTimestamp = TimeUtil.GetTimeStamp();
        GameController.Instance.TemporaryGoodsTimer.Start();
        return DialogManager.Instance.ShowBagDialog();
    }

    public static OpenBoxDialog PetShopBox()
    {
        HallPlayer.Make();
        return DialogManager.Instance.ShowPetShopBoxDialog();
    }

    /// <summary>
    /// Builds a new bag on each call, so samples cannot change each other's counts. The counts are
    /// chosen for their edges: a cat food with 0 left, and goods with 2,000,000,000, which is close
    /// to the int limit of 2,147,483,647. The second box differs from the first by carrying its own
    /// rewards.
    /// </summary>
    private static Store.PlayerBag FullBag() => new()
    {
        ownedCatFood = [new() { id = "1", count = 12 }, new() { id = "2", count = 0 }],
        ownedBoxes = [new() { id = "1", count = 5 }, new() { id = "2_4", count = 1, rewards = "1_300,4_2_1" }],
        ownedPowerBottles = [new() { id = "16", count = 3 }],
        ownedSnacks = [new() { id = "2", count = 100 }],
        ownedfrags = [new() { id = "18", count = 7 }],
        ownedGoods = [new() { id = "3", count = 2_000_000_000 }],
        ownedTemporaryGoods = [new() { id = "1", count = 2 }],
        ownedVegetableSeeds = [new() { id = "3", count = 9 }],
        ownedVegetables = [new() { id = "2", count = 4 }],
        ownedFishes = [new() { id = "1", count = 6 }],
        ownedFishFoods = [new() { id = "1", count = 20 }],
        ownedCatShit = [new() { id = "1", count = 8 }],
        ownedFishingRod = "5",
        ownedTV = "1",
        ownedCatTranslator = "21",
        ownedCatCleans = [new() { id = "1", count = 1 }],
        ownedFlowerFood = [new() { id = "23", count = 2 }],
    };
}
