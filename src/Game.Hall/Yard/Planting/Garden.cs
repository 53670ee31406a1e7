using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>What grows in the player's planters.</summary>
internal static class Garden
{
    private const int SecondsPerMinute = 60;

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>The places for planters, in the order in which the player got them. Those without a planter have no id.</summary>
    public static PlantBoxInfo[] Places => Records.PlayerCatData4!.planBoxs;

    public static bool HasPlanter => Array.Exists(Places, planter => planter.id.Length > 0);

    public static bool IsPlanted(PlantBoxInfo planter) => planter.seedId.Length > 0;

    public static bool IsRipe(PlantBoxInfo planter) => IsPlanted(planter) && SecondsLeft(planter) == 0;

    /// <summary>How long the plant still has to grow. That is never more than its full time, even when the clock was set back.</summary>
    public static int SecondsLeft(PlantBoxInfo planter)
    {
        long ripeAt = QVFW.Cell.Long(planter.plantTimestamp) + planter.growTime;
        return (int)Math.Clamp(ripeAt - GameRule.Time.current, 0, planter.growTime);
    }

    /// <summary>Plants a seed. The caller takes it from the bag.</summary>
    public static void Plant(PlantBoxInfo planter, string seedId)
    {
        planter.seedId = seedId;
        planter.growTime = Util.GetListDataById(seedId, Records.VegetableSeedEditData!.datas)!.minutes * SecondsPerMinute;
        planter.plantTimestamp = GameRule.Time.currentStamp;
        Records.SavePlayerCat4Data();
        GameRule.Task.MakeStatistics(ClientDefine.AchievementType.Count_Plant, 1);
    }

    /// <summary>Puts a ripe crop into the bag, and returns how many pieces it was. A planter of a higher level bears more.</summary>
    public static int Harvest(PlantBoxInfo planter)
    {
        int output = Util.GetListDataById(planter.seedId, Records.VegetableSeedEditData!.datas)?.output ?? 0;
        int level = Util.GetListDataById(planter.id, Records.CatSpecialToyEditData!.datas)?.level ?? 1;
        int count = output * level;
        if (count > 0)
        {
            Ware.Crop.Give(planter.seedId, count);
            GameRule.Task.MakeStatistics(ClientDefine.AchievementType.Count_Yard_Harvest_Fruit, count);
        }

        planter.Clear();
        Records.SavePlayerCat4Data();
        return count;
    }
}
