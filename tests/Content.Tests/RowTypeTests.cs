/*
 * Holds the game's data tables against the C# types their rows are read into, so that a column
 * without a member, or a row that can't be read, shows up as a test failure and not while playing.
 * The test hands a fresh TableSet and the map from types to table names to Check. Check walks
 * types, then tables, then rows, and leaves what it finds in that TableSet without failing by
 * itself. Whoever calls Check must therefore call Report on the same TableSet afterwards.
 */
using Engine;
using Gloabal;
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>
/// Only the types entered in tablesOfTypes are checked here, so a new row type needs an entry of
/// its own, and a new table for a known type must join that type's list.
/// </summary>
public class RowTypeTests
{
    /// <summary>
    /// The key is the type a row is read into, the value the tables whose rows have that shape.
    /// Where a type has more than one table, as FurnitureSourceData has furniture and furniture2, a
    /// column that stands in just one of them still needs a member. The entries are set by index,
    /// so writing a type twice throws nothing: the later entry replaces the earlier one, and the
    /// tables named only there go unchecked. Put further tables into the existing array instead.
    /// </summary>
    private static readonly Dictionary<Type, string[]> tablesOfTypes = new()
    {
        [typeof(CatSourceInfo)] = [D + "CatSource"], [typeof(CatLevelSourceInfo)] = [D + "CatLevelSource"],
        [typeof(CatClothSourceInfo)] = [D + "CatClothSource"], [typeof(CatFoodSourceData)] = [D + "CatFoodSource"],
        [typeof(CatBasinSourceData)] = [D + "CatBasinSource"], [typeof(CatToySourceData)] = [D + "cat_toy"],
        [typeof(InteractSourceData)] = [D + "cat_interact_word"], [typeof(FoodSourceInfo)] = [D + "FoodSource"],
        [typeof(FoodLevelSourceInfo)] = [D + "FoodLevelSource"], [typeof(FoodRuleSourceInfo)] = [D + "FoodRuleSource"],
        [typeof(SnacksSourceInfo)] = [D + "SnacksSource"], [typeof(SnacksRuleSourceInfo)] = [D + "SnacksRuleSource"],
        [typeof(WaiterSourceInfo)] = [D + "WaiterSource"], [typeof(WaiterLevelSourceInfo)] = [D + "WaiterLevelSource"],
        [typeof(CustomerSourceInfo)] = [D + "CustomerSource"], [typeof(CustomerLevelSourceData)] = [D + "CustomerLevelSource"],
        [typeof(ShopLevelSourceInfo)] = [D + "ShopLevelSource"], [typeof(ShopScoreRewardSourceInfo)] = [D + "Treasure"],
        [typeof(FurnitureSourceData)] = [D + "furniture", D + "furniture2"],
        [typeof(FurniturePlaceSourceData)] = [D + "furniturePlace", D + "furniturePlace_cold"],
        [typeof(FurnitureUnlockRuleData)] = [D + "furnitureUnlockRule"], [typeof(BuildingLevelSourceInfo)] = [D + "BuildingLevelSource"],
        [typeof(PlantSourceInfo)] = [D + "PlantSource"], [typeof(GossipInfo)] = [D + "gossip"],
        [typeof(DisplayCabinetFoodData)] = [D + "DisplayCabinetFood"], [typeof(TakeoutFoodData)] = [D + "TakeoutFood"],
        [typeof(TakeoutBuyerData)] = [D + "TakeoutBuyer"], [typeof(ShoppingCardSourceInfo)] = [P + "ShoppingCardSource"],
        [typeof(MaterialSourceInfo)] = [P + "MaterialSource"], [typeof(UpgradeMaterialSourceData)] = [G + "UpgradeMaterialSource"],
        [typeof(MoneySourceInfo)] = [P + "MoneySource"], [typeof(GoodsSourceData)] = [D + "GoodsSource"],
        [typeof(GoodsShopSourceInfo)] = [D + "GoodsShopSource"], [typeof(GoodsShopPropertyData)] = [D + "GoodsShopProperty"],
        [typeof(GiftBoxSourceData)] = [D + "GiftBoxSource"], [typeof(GiftTipSourceData)] = [D + "GiftTipSource"],
        [typeof(AdornSourceData)] = [D + "AdornSource"], [typeof(AdornRuleSourceData)] = [D + "AdornRuleSource"],
        [typeof(CookingMaterialSourceData)] = [D + "CookingMaterialSource"], [typeof(EmailGoodsSourceData)] = [G + "email_goods"],
        [typeof(PurchaseSourceInfo)] = [P + "PurchaseSource"], [typeof(CoinFundSourceData)] = [D + "coinsfund"],
        [typeof(AdSourceData)] = [G + "ad"], [typeof(UnlockSourceData)] = [G + "shop_unlock"],
        [typeof(TaskProperty)] = [G + "task_main", G + "task_daily", G + "open7day"], [typeof(TaskTypeSourceData)] = [G + "task_type"],
        [typeof(DailyTaskBoxRewardSourceData)] = [G + "task_daily_BoxReward"], [typeof(Open7DayBigData)] = [G + "open7day_big"],
        [typeof(TotalConsumeSourceData)] = [G + "totalConsume"], [typeof(TotalConsumeSourceData2)] = [G + "totalConsume2"],
        [typeof(SignInSourceInfo)] = [D + "SignInSource"], [typeof(LoveActivityGiftData)] = [D + "LoveActivityGiftSource"],
        [typeof(TakeoutActivityGiftSourceData)] = [D + "TakeoutActivityGiftSource"],
        [typeof(ActivitystoreSourceInfo)] = [D + "Activitystore"],
        [typeof(TreviFountainCostSourceInfo)] = [D + "TreviFountainCostSource"],
        [typeof(TreviFountainRobotSourceInfo)] = [D + "TreviFountainRobotData"],
        [typeof(TreviFountainShoptSourceInfo)] = [D + "TreviFountainShopSource", D + "BellShopSource"],
        [typeof(TreviFountainSourceInfo)] = [D + "TreviFountainSource"],
        [typeof(LuckyBoxGoodsSourceInfo)] = [D + "LuckyBoxGoodsSource", D + "LuckyBoxGoodsSource1", D + "LuckyBoxGoodsSource2"],
        [typeof(LuckyBoxTypeSourceInfo)] = [D + "LuckyBoxTypeSource"], [typeof(WheelSourceInfo)] = [D + "WheelSource"],
        [typeof(FruitMachineGoodsInfo)] = [D + "FruitMachineSource"], [typeof(CatTreasureGoodsInfo)] = [D + "CatTreasureSource"],
        [typeof(GameSourceData)] = [D + "GameSource"], [typeof(GameRewardSourceData)] = [D + "GameRewardSource"],
        [typeof(BlowBalloonSourceData_Explosionprobability)] = [D + "BlowBalloonExplosionprobabilitySource"],
        [typeof(BlowBalloonSourceData_reward)] = [D + "BlowBalloonRewardSource"],
        [typeof(CollectionsSourceInfo)] = [C + "MiniGameCatchDollCollections"],
        [typeof(CollectionsSkillSourceInfo)] = [C + "MiniGameCatchDollSkills"], [typeof(MapSourceInfo)] = [L + "MapSource"],
        [typeof(MapBigLevelSourceInfo)] = [L + "MapBigLevel"],
        [typeof(LevelSourceInfo)] = [L + "Map1LevelSource", L + "Map2LevelSource"],
        [typeof(StarRewardSourceInfo)] = [L + "StarRewardSource"], [typeof(BoxSourceInfo)] = [L + "BoxSource"],
        [typeof(ChallengeLevelSourceInfo)] = ["ChallengeScene/Config/EliteLevel"],
        [typeof(CompetitionLevelScoreSourceInfo)] = ["CompetitionScene/Config/arenascore"],
        [typeof(StallMatchSourceInfo)] = ["StallMatchScene/Config/StallMatchSource"],
        [typeof(StallMatchRewardSourceInfo)] = ["StallMatchScene/Config/StallMatchReward"],
        [typeof(StorySoFarSourceData)] = [D + "StorySoFarSource"],
        [typeof(PlayingIntroductionSourceData)] = [G + "PlayingIntroduction"], [typeof(LoadingTipSourceData)] = [D + "LoadingTipSource"],
        [typeof(HelpSourceInfo)] = ["Config/help"],
    };

    /// <summary>
    /// The test itself asserts nothing before Report, so that one run can tell of many rows and not
    /// only of the first bad one.
    /// </summary>
    [Fact]
    public void MembersFitTheRowsOfTheGame()
    {
        // The same object must go through both calls, as it carries the faults from Check to
        // Report.
        var tables = new TableSet();
        Check(tables, tablesOfTypes);
        tables.Report();
    }

    /// <summary>Reads each row as the game does, and tells members that its type lacks.</summary>
    internal static void Check(TableSet tables, Dictionary<Type, string[]> rowTypes)
    {
        // The map is a parameter, so other tests of this assembly can check their own types and
        // tables with the same two rules.
        foreach (var (type, names) in rowTypes)
        {
            // GetMembers gives the public members, inherited ones included, so a private field
            // doesn't count. Overloads share a name, which the set folds into one. The comparison
            // heeds case: a column "id" is not met by a member "Id". Methods are in the set too,
            // so a column that bears a method's name passes this step.
            var known = type.GetMembers().Select(member => member.Name).ToHashSet();
            foreach (var row in names.SelectMany(name => tables[name]))
            {
                // This asks in one direction only: each column needs a member, but a member
                // without a column is no fault. A row with two unknown columns gives two faults,
                // each under its own column name.
                foreach (var (name, _) in row.Members)
                    tables.Expect(known.Contains(name), row, name, $"{type.Name} has no such member");

                // A fitting name says nothing about the value beneath it, so the row is also
                // turned back into JSON and read as its type. The exception is caught for each
                // row, since one that got out would end the loops and hide the rows and types
                // still to come. Its message is kept with the row that caused it.
                var thrown = Record.Exception(() => ObjectJson.Read(row.Members.ToJsonString(), type));
                if (thrown != null)
                    tables.Faults.Add($"{row}: {thrown.Message}");
            }
        }
    }
}
