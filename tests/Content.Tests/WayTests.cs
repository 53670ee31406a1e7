/*
 * Compares two kinds of entries in the shop's unlocks: those that open a feature and those that
 * let a way to it be shown. The dictionary pairs each way with its feature, and several ways may
 * share one. Unlocks gives the lowest shop level for either, and the two must be equal. A way that
 * is added to the dictionary is checked without further code.
 */
using Dialog3D;
using Gloabal;

namespace Game.Tests.Content;

public sealed class WayTests
{
    /// <summary>Where tasks, goods and refusals lead, and the feature that is found there.</summary>
    private static readonly Dictionary<RedirectionType, UnlockEntranceType> features = new()
    {
        [RedirectionType.Level] = UnlockEntranceType.Level,
        [RedirectionType.Purchase] = UnlockEntranceType.Purchase,
        [RedirectionType.CatDesign] = UnlockEntranceType.CatDesign,
        [RedirectionType.GradeGame] = UnlockEntranceType.GradeMatch,
        [RedirectionType.SmallGame] = UnlockEntranceType.EleGame,
        [RedirectionType.Delivery] = UnlockEntranceType.Delivery,
        [RedirectionType.Yard_OpenTV] = UnlockEntranceType.TV,
        [RedirectionType.Yard_TV] = UnlockEntranceType.TV,
        [RedirectionType.Yard_OpenCatBasin] = UnlockEntranceType.CatBasin,
        [RedirectionType.Yard_CatBasin] = UnlockEntranceType.CatBasin,
        [RedirectionType.Yar_OpenPan] = UnlockEntranceType.Cook,
        [RedirectionType.Yard_Pan] = UnlockEntranceType.Cook,
        [RedirectionType.Yard_Pan_LevelUp] = UnlockEntranceType.Cook,
        [RedirectionType.Yard_FishPool] = UnlockEntranceType.FishPool,
        [RedirectionType.Yard_FlowerBox] = UnlockEntranceType.Flower,
        [RedirectionType.Yard_FoodDetail] = UnlockEntranceType.LevelUpButton_Food,
        [RedirectionType.DailyTask] = UnlockEntranceType.DailyTaskDesign,
        [RedirectionType.RmbShop] = UnlockEntranceType.RMBShop,
        [RedirectionType.RmbShop_1] = UnlockEntranceType.RMBShop,
        [RedirectionType.RmbShop_2] = UnlockEntranceType.RMBShop,
        [RedirectionType.RmbShop_3] = UnlockEntranceType.VIPCard,
        [RedirectionType.LukyWheel] = UnlockEntranceType.CatLuck,
        [RedirectionType.DestinyBox] = UnlockEntranceType.LuckyWheel,
        [RedirectionType.Match_SweetDesign] = UnlockEntranceType.SweetDesign,
        [RedirectionType.StallMatch] = UnlockEntranceType.StallMatch,
        [RedirectionType.Union] = UnlockEntranceType.Union,
        [RedirectionType.ClawMachine] = UnlockEntranceType.ClawMachine,
    };

    [Fact]
    public void No_way_is_shown_before_its_feature_opens_or_only_later()
    {
        var unlocks = new Unlocks(new TableSet());
        // Both sequences walk the same dictionary, so they line up, and the key in each text names
        // the way when the levels differ. Entries that begin with 15 carry the number of an
        // entrance, those with 57 the number of a way. An entry that is missing on one side counts
        // as level 2147483647 and so differs from any real level on the other.
        Assert.Equal(
            features.Select(feature => $"{feature.Key} {unlocks.LevelOfEntrance((int)feature.Value)}"),
            features.Select(feature => $"{feature.Key} {unlocks.LevelOf("57", $"{feature.Key:D}")}"));
    }
}
