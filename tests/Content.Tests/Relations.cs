/*
 * Holds only data: which table fields point to rows elsewhere, which give goods, which lists match
 * by position, and which rows, sizes and number runs must be there. There is no check here; a test
 * gets a rule by walking one of the lists, so a new table is covered by a new entry. The separator
 * belongs to the field, not the table: FoodSource splits "makeRule" at ',' but "upStarRule" at
 * '&'. Goods is filled by index, so a kind entered twice silently keeps the later tables. The
 * lists are shared and readonly guards only the reference, so readers must leave the contents
 * unchanged.
 */
namespace Game.Tests.Content;

/// <summary>What the tables promise each other, as lists that grow with them.</summary>
internal static class Relations
{
    /// <summary>
    /// Folder prefixes for the table names below. Each ends in a slash because the names are joined
    /// by plain concatenation: D + "FoodSource" gives "Davo3V/Config/FoodSource", and without the
    /// slash the folder and the table would run together into one wrong name. The names carry no
    /// file extension. As constants they are joined at compile time, so the order of the static
    /// fields can't leave a prefix unset. A change to a prefix moves every entry built with it at
    /// once, in all the lists. Tables in other folders, such as "Server/Mails" or "Config/help",
    /// are written out in full and don't follow such a change.
    /// </summary>
    public const string D = "Davo3V/Config/", G = "Dialog/Config/", P = "PurchaseScene/Config/";
    /// <summary>
    /// The same kind of prefix for two folders with fewer entries. C serves Goods and Sizes, where
    /// C + "MiniGameCatchDollCollections" must name the same table in both: it is kind 21 of the
    /// goods and is also expected to have 90 rows. L serves References, Rewards and Runs.
    /// Map1LevelSource and Map2LevelSource stand there as separate entries with the same fields, so
    /// a rule added for one map doesn't reach the other until it is entered too. In Runs their
    /// "smallLevel" starts again from 1 for each "bigLevel", while "map" in MapSource has an empty
    /// group and runs through the whole table.
    /// </summary>
    public const string C = "CatchDollScene/Config/", L = "LevelScene/Config/";

    /// <summary>The tables of a kind of goods, by the kind's number.</summary>
    public static readonly Dictionary<int, string[]> Goods = new()
    {
        [1] = [P + "MaterialSource"], [2] = [G + "UpgradeMaterialSource"], [3] = [D + "SnacksSource"], [4] = [P + "ShoppingCardSource"],
        [5] = [P + "MoneySource"], [6] = [D + "CatSource"], [7] = [D + "CatClothSource"], [8] = [D + "FoodSource"],
        [9] = [D + "WaiterSource"], [10] = [D + "CustomerSource"], [11] = [D + "furniture", D + "furniture2"],
        [12] = [D + "GoodsSource"], [13] = [D + "cat_toy"], [14] = [D + "FoodRuleSource"], [15] = [D + "GiftBoxSource"],
        [16] = [D + "AdornRuleSource"], [17] = [D + "CookingMaterialSource"], [18] = [D + "AdornSource"], [19] = [D + "CatBasinSource"],
        [20] = [D + "CatFoodSource"], [21] = [C + "MiniGameCatchDollCollections"],
    };

    /// <summary>Fields that name rows of another table. Entries stand between the signs, the id is an entry's first part.</summary>
    public static readonly (string Table, string Field, string Target, char Between)[] References =
    [
        (D + "FoodSource", "makeRule", P + "MaterialSource", ','), (D + "FoodSource", "upStarRule", P + "MaterialSource", '&'),
        (D + "FoodRuleSource", "foods", D + "FoodSource", ','), (D + "CustomerSource", "catId", D + "CatSource", ','),
        (D + "CustomerSource", "drinkId", D + "FoodSource", ','), (D + "CustomerSource", "cakeId", D + "FoodSource", ','),
        (D + "SnacksSource", "cookRule", D + "CookingMaterialSource", '#'),
        (D + "SnacksRuleSource", "snacksId", D + "SnacksSource", ','), (D + "furnitureUnlockRule", "furnitures", "furniture", ','),
        (D + "WaiterLevelSource", "waiterId", D + "WaiterSource", ','),
        (D + "WaiterLevelSource", "materials", G + "UpgradeMaterialSource", '#'),
        (D + "GameRewardSource", "gameId", D + "GameSource", ','), (D + "TakeoutFood", "cookingId", D + "FoodSource", ','),
        (D + "DisplayCabinetFood", "cookingId", D + "FoodSource", ','), (G + "MatchLevel", "gameVisitor", D + "CustomerSource", ','),
        (L + "Map1LevelSource", "gameVisitor", D + "CustomerSource", ','),
        (L + "Map2LevelSource", "gameVisitor", D + "CustomerSource", ','),
        (L + "Map1LevelSource", "unlockVisitor", D + "CustomerSource", ','),
        (L + "Map2LevelSource", "unlockVisitor", D + "CustomerSource", ','),
        ("ChallengeScene/Config/EliteLevel", "gameVisitor", D + "CustomerSource", ','),
        ("StallMatchScene/Config/StallMatchSource", "gameVisitor", D + "CustomerSource", ','),
    ];

    /// <summary>Fields with goods to give: entries of kind and id.</summary>
    public static readonly (string Table, string Field, char Between)[] Rewards =
    [
        (G + "task_main", "reward", '#'), (G + "task_daily", "reward", '#'), (G + "open7day", "reward", '#'),
        (G + "open7day_big", "reward", '#'), (G + "task_daily_BoxReward", "reward", '#'), (G + "totalConsume", "rewards", '#'),
        (G + "totalConsume2", "rewards", '#'), (D + "coinsfund", "rewards1", '#'), (D + "coinsfund", "rewards2", '#'),
        (D + "Treasure", "rewards1", '#'), (D + "Treasure", "rewards2", '#'), (D + "WaiterSource", "reward", '|'),
        (D + "GiftBoxSource", "rewards", '|'), (D + "FruitMachineSource", "reward", '|'), (D + "CatTreasureSource", "reward", '|'),
        (D + "LuckyBoxGoodsSource", "reward", '#'), (D + "LuckyBoxGoodsSource1", "reward", '#'),
        (D + "LuckyBoxGoodsSource2", "reward", '#'), (D + "TreviFountainSource", "rewards", '#'),
        (D + "TreviFountainShopSource", "rewards", '#'), (D + "BellShopSource", "rewards", '#'),
        (D + "BlowBalloonRewardSource", "rewards", '#'), (D + "WheelSource", "rewards", '#'),
        (D + "LoveActivityGiftSource", "reward", '#'), (D + "TakeoutActivityGiftSource", "reward", '#'),
        (D + "Activitystore", "reward", '#'), (D + "GameRewardSource", "rewards", '#'), (G + "ad", "reward", '#'),
        (G + "MatchShop", "goodsSold", '#'), ("RareviZudiriMatchScene/Config/VoteReward", "reward", '#'),
        (L + "StarRewardSource", "rewards10", '#'), (L + "StarRewardSource", "rewards20", '#'),
        (L + "StarRewardSource", "rewards30", '#'), (L + "BoxSource", "rewards", '#'), (L + "Map1LevelSource", "rewards", '#'),
        (L + "Map2LevelSource", "rewards", '#'), (L + "Map1LevelSource", "Star3Rewards", '#'),
        (L + "Map2LevelSource", "Star3Rewards", '#'), ("ChallengeScene/Config/EliteLevel", "rewards", '#'),
        ("StallMatchScene/Config/StallMatchReward", "rewards", '#'), (D + "FoodRuleSource", "rewards", '&'),
        ("Server/Mails", "Rewards", '|'), ("Server/Offers", "Rewards", '|'), ("Server/Offers", "AtOnce", '|'),
        ("Server/GiftCodes", "Rewards", '|'), ("Server/FriendGifts", "Rewards", '|'),
    ];

    /// <summary>A sell list and the price text that follows its order.</summary>
    public static readonly (string Table, string Shops, string Prices)[] Prices =
    [
        (P + "MaterialSource", "sellPlace", "price"), (G + "UpgradeMaterialSource", "sellPlace", "price"),
        (D + "SnacksSource", "sellTypes", "prices"), (P + "ShoppingCardSource", "sellPlace", "price"),
        (P + "MoneySource", "sellType", "price"), (D + "CatSource", "sellType", "price"), (D + "CatClothSource", "sellType", "price"),
        (D + "FoodSource", "sellType", "price"), (D + "WaiterSource", "sellType", "price"), (D + "furniture", "sellPlace", "price"),
        (D + "furniture2", "sellPlace", "price"), (D + "GoodsSource", "sellPlace", "price"), (D + "cat_toy", "saleShop", "price"),
        (D + "GiftBoxSource", "sellTypes", "prices"), (D + "AdornRuleSource", "sellType", "price"),
        (D + "CatBasinSource", "sellPlace", "price"), (D + "CatFoodSource", "sellPlace", "price"),
    ];

    /// <summary>Comma lists that run side by side.</summary>
    public static readonly (string Table, string[] Fields)[] Lists =
    [
        (D + "CatSource", ["tag", "mainTag", "growUpNum", "unlockLevel", "basePower"]),
        (D + "FoodSource", ["tag", "mainTag", "growUpNum", "basePower"]), (D + "CatClothSource", ["tags", "tagNums"]),
    ];

    /// <summary>Rows that the game's code names by number.</summary>
    public static readonly (string Table, int[] Ids)[] Named =
    [
        (D + "CatSource", [2, 4, 5, 6, 12]), (D + "FoodSource", [11, 17, 22, 42]), (D + "cat_toy", [3]), (D + "SnacksSource", [2]),
        (P + "MaterialSource", [1011, 1022]), (G + "UpgradeMaterialSource", [2000]), (D + "GiftBoxSource", [25, 26, 27, 28]),
        (D + "TakeoutFood", [1005, 2002, 1112]), (D + "GoodsSource", [2, 5, 11, 13, 14, 17, 18, 19, 20, 21, 22]),
        (P + "MoneySource", [.. Enumerable.Range(1, 22)]), (D + "GameSource", [.. Enumerable.Range(1, 8)]),
        (D + "LoveActivityGiftSource", [1, 2, 3]), (G + "PlayingIntroduction", [.. Enumerable.Range(1, 18)]),
        ("Config/help", [3, 15, 17, 18, 19, 20, 22]), (D + "CustomerSource", [9, 10, 14, 24, 36, 44]),
        (D + "CookingMaterialSource", [3001, 3002, 3003, 3004]),
    ];

    /// <summary>Tables that a board or a dialog lays out place by place.</summary>
    public static readonly (string Table, int Rows)[] Sizes =
    [
        (D + "FruitMachineSource", 18), (D + "CatTreasureSource", 3), (D + "TreviFountainSource", 15), (D + "SignInSource", 30),
        (D + "Treasure", 30), (D + "ShopLevelSource", 50), (C + "MiniGameCatchDollCollections", 90), (C + "MiniGameCatchDollSkills", 30),
        (P + "PurchaseSource", 8), ("RareviZudiriMatchScene/Config/VoteReward", 3), (G + "ad", 12),
    ];

    /// <summary>Numbers that run from 1 without a gap, for each value of the group field where there is one.</summary>
    public static readonly (string Table, string Field, string Group)[] Runs =
    [
        (D + "ShopLevelSource", "id", ""), (D + "Treasure", "id", ""), (D + "CatLevelSource", "id", ""),
        (D + "FoodLevelSource", "id", ""), (D + "CustomerLevelSource", "id", ""), (D + "SignInSource", "id", ""),
        (D + "CatBasinSource", "id", ""), (D + "furnitureUnlockRule", "unlockLevel", ""),
        (D + "BlowBalloonExplosionprobabilitySource", "id", ""), (D + "WaiterLevelSource", "level", "waiterId"),
        (D + "BuildingLevelSource", "level", "buildingId"), (D + "GoodsShopSource", "place", "shopType"), (L + "MapSource", "map", ""),
        (L + "MapBigLevel", "bigLevel", "map"), (L + "Map1LevelSource", "smallLevel", "bigLevel"),
        (L + "Map2LevelSource", "smallLevel", "bigLevel"), ("ChallengeScene/Config/EliteLevel", "smallLevel", "ShopLevel"),
        ("StallMatchScene/Config/StallMatchSource", "id", ""),
    ];
}
