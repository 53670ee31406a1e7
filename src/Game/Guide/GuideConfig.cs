namespace Gloabal;

/// <summary>From which shop level on a guide is due, and where its steps are written.</summary>
public static class GuideConfig
{
    /// <summary>Such a guide is only started by others.</summary>
    public const int Never = 9999;

    private static readonly Dictionary<GuideType, (int Level, string Steps)> all = new()
    {
        [GuideType.Welcome] = (0, @"Davo3V\Config\WelcomeGuideSource"),
        [GuideType.BeginGame] = (2, @"Davo3V\Config\BeginGameGuideSource"),
        [GuideType.AddTablesAndChairs] = (3, @"Davo3V\Config\AddTablesAndChairsGuideSource"),
        [GuideType.GetCat] = (1, @"Davo3V\Config\GetCatGuideSource"),
        [GuideType.CatFood] = (3, @"Davo3V\Config\CatFoodGuideSource"),
        [GuideType.CatDesign] = (3, @"Davo3V\Config\CatDesignGuideSource"),
        [GuideType.CatWord] = (3, @"Davo3V\Config\CatWordGuideSource"),
        [GuideType.Level] = (6, @"LevelScene\Config\LevelGuideSource"),
        [GuideType.Cooking] = (7, @"Davo3V\Config\CookingGuideSource"),
        [GuideType.Purchase] = (7, @"PurchaseScene\Config\PurchaseGuideSource"),
        [GuideType.cooking_zodizi] = (1, @"Cooking\Config\cooking"),
        [GuideType.FoodMenu] = (1, @"Davo3V\Config\FoodMenuGuideSource"),
        [GuideType.CatToy] = (9, @"Davo3V\Config\CatToyGuideSource"),
        [GuideType.Takeout] = (4, @"Davo3V\Config\TakeoutGuideSource"),
        [GuideType.Buy] = (7, @"Davo3V\Config\BuyGuideSource"),
        [GuideType.LittleGame] = (11, @"Davo3V\Config\LittleGameGuideSource"),
        [GuideType.Daily] = (Never, @"Davo3V\Config\DailyGuideSource"),
        [GuideType.CatCloths] = (11, @"Davo3V\Config\CatClothsGuideSource"),
        [GuideType.Sweet] = (14, @"Davo3V\Config\SweetGuideSource"),
        [GuideType.PurchaseCard] = (Never, @"Davo3V\Config\PurchaseCardGuideSource"),
        [GuideType.Match] = (Never, @"Davo3V\Config\MatchGuideSource"),
        [GuideType.noVIP] = (Never, @"Davo3V\Config\noVIPGuideSource"),
        [GuideType.VIP] = (Never, @"Davo3V\Config\VIPGuideSource"),
        [GuideType.Wheel] = (Never, @"Davo3V\Config\WheelGuideSource"),
        [GuideType.Comment] = (Never, @"Davo3V\Config\CommentGuideSource"),
        [GuideType.CatDetail] = (8, @"Davo3V\Config\CatDetailGuideSource"),
        [GuideType.CatDesign_F] = (3, @"Davo3V\Config\CatDesignGuideSourceF"),
        [GuideType.CatFood_F] = (3, @"Davo3V\Config\CatFoodGuideSourceF"),
        [GuideType.Purchase_F] = (7, @"PurchaseScene\Config\PurchaseGuideSourceF"),
        [GuideType.CatToy_F] = (9, @"Davo3V\Config\CatToyGuideSourceF"),
        [GuideType.Cooking_F] = (7, @"Davo3V\Config\CookingGuideSourceF"),
        [GuideType.Plant_F] = (9, @"Davo3V\Config\PlantGuideSourceF"),
        [GuideType.Fish_F] = (9, @"Davo3V\Config\FishGuideSourceF"),
        [GuideType.CatDetail_F] = (8, @"Davo3V\Config\CatDetailGuideSourceF"),
        [GuideType.LittleGame_F] = (11, @"Davo3V\Config\LittleGameGuideSourceF"),
        [GuideType.CatCloths_F] = (11, @"Davo3V\Config\CatClothsGuideSourceF"),
        [GuideType.CatWord_F] = (3, @"Davo3V\Config\CatWordGuideSourceF"),
        [GuideType.Sweet1] = (14, @"Davo3V\Config\SweetGuideSource1"),
        [GuideType.FishAndPlant_F] = (8, @"Davo3V\Config\FishAndPlantGuideSourceF"),
        [GuideType.Plant] = (8, @"Davo3V\Config\PlantGuideSourceF"),
        [GuideType.Fish] = (8, @"Davo3V\Config\FishGuideSourceF"),
        [GuideType.Upstar] = (Never, @"Davo3V\Config\UpstarGuideSource"),
        [GuideType.StallMatch] = (10, @"StallMatchScene\Config\StallMatchGuideSource"),
        [GuideType.LuckyBox] = (Never, @"Davo3V\Config\LuckyBoxGuideSource"),
        [GuideType.FruitMachine] = (5, @"Davo3V\Config\FruitMachineGuideSource"),
        [GuideType.CatTreasure] = (9, @"Davo3V\Config\CatTreasureGuideSource"),
        [GuideType.TotalConsume] = (Never, @"Davo3V\Config\TotalConsumeGuideSource"),
        [GuideType.TotalConsume_F] = (Never, @"Davo3V\Config\TotalConsumeGuideSourceF"),
        [GuideType.Buy_F] = (7, @"Davo3V\Config\BuyGuideSourceF"),
        [GuideType.ChangeShop] = (25, @"Davo3V\Config\ChangeShopGuideSource"),
    };

    public static int LevelOf(GuideType guide) => all.TryGetValue(guide, out var known) ? known.Level : 0;

    public static string StepsOf(GuideType guide) => all.TryGetValue(guide, out var known) ? known.Steps : "";
}
