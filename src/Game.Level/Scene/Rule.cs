using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace LevelScene;

/// <summary>The decisions that the level screens share. They read tables and saves, and change nothing.</summary>
public static partial class Rule
{
    public const string LabelIcons = @"LevelScene\Textures\PlayLevel\LabelBigIcon\";

    /// <summary>The player's dishes or cats that carry all labels of a requirement.</summary>
    /// <param name="slot">1 to 3; selects the pieces that stand for the labels.</param>
    public static List<OwnedInfo> GetRequireList(int slot, RequireType requireType, List<int> requireLabels, Picture? noMatchIcon)
    {
        var icons = GameFactory.GetAssetFactory().LoadAllSpriteResource(
            LabelIcons + slot switch { 2 => "Food", 3 => "Cat", _ => "Zodizi" });
        return requireType == RequireType.Cat
            ? GetCatsList(requireLabels, icons, noMatchIcon)
            : GetFoodMenuList(requireType, requireLabels, icons, noMatchIcon);
    }

    public static List<OwnedInfo> GetFoodMenuList(RequireType requireType, List<int> labels, Picture[] bigIcons, Picture? noMatchIcon) =>
        new Candidates(requireType, labels, bigIcons, noMatchIcon).Dishes();

    public static List<OwnedInfo> GetCatsList(List<int> labels, Picture[] bigIcons, Picture? noMatchIcon) =>
        new Candidates(RequireType.Cat, labels, bigIcons, noMatchIcon).Cats();

    public static string GetLabelString(RequireType requireType, int label) => (requireType switch
    {
        RequireType.Zodizi => Gloabal.ProConst.DIC_ZODIZI_TAG_NAME,
        RequireType.Food => Gloabal.ProConst.DIC_FOOD_TAG_NAME,
        RequireType.Cold => Gloabal.ProConst.DIC_COLD_TAG_NAME,
        RequireType.Cat => Gloabal.ProConst.DIC_CAT_TAG_NAME,
        _ => null,
    })?.GetValueOrDefault(label) ?? "";

    public static string GetRequireTypeString(RequireType requireType) => requireType switch
    {
        RequireType.Zodizi => "咖啡",
        RequireType.Food => "甜点",
        RequireType.Cold => "冰点",
        RequireType.Cat => "猫咪",
        _ => "",
    };

    public static bool IsMeetsRequire(RequireType requireType, FoodExhibitType foodExhibitType) => (requireType, foodExhibitType)
        is (RequireType.Zodizi, FoodExhibitType.Zodizi)
        or (RequireType.Food, FoodExhibitType.Donut or FoodExhibitType.CupCake)
        or (RequireType.Cold, FoodExhibitType.IceCream or FoodExhibitType.Snow);

    /// <summary>The cells of a grid that shows whole rows, and at least some of them.</summary>
    public static int GetMaxShowCount4ListView(int count, int SmallRowCount, int PerRowCount) =>
        Math.Max(SmallRowCount, (count + PerRowCount - 1) / PerRowCount) * PerRowCount;

    /// <param name="index">The place in the list of rewards, from 0.</param>
    public static RewardInfo ChangeRewardInfo(int index, string goodType, string goodId, string count, string probability)
    {
        var type = BoxSourceDataProxy.GetRewardGoodType(goodType);
        var goods = Gloabal.Rule.GetGoodsDetailInfo((int)type, goodId);
        return new RewardInfo
        {
            index = index,
            bigGoodType = type,
            goodId = goodId,
            name = goods.name,
            count = Cell.Number(count),
            probability = Cell.Number(probability),
            goodIcon = Gloabal.Rule.LoadGoodsIcon(type, goods.spriteName),
        };
    }

    /// <summary>Fills a list up with empty cells to whole rows of the reward grid.</summary>
    public static List<RewardInfo> ChangeRewardList(List<RewardInfo> rewards)
    {
        Pad(rewards, GetMaxShowCount4ListView(rewards.Count, 2, 5));
        return rewards;
    }

    /// <summary>
    /// Draws each reward of a level by its own probability. The upper end is never drawn, so what is <see cref="RewardInfo.Sure"/> always
    /// comes.
    /// </summary>
    public static List<RewardInfo> ChangeRewardList(string rewards) =>
        ChangeRewardList([.. Parse(rewards).Where(reward => RandomMethod.getRandomNum(0, RewardInfo.Sure) < reward.probability)]);

    /// <summary>Appends all rewards of a text, and empty cells until there are maxCount more.</summary>
    public static void GetRewardList(string rewards, ref List<RewardInfo> list, int maxCount)
    {
        int before = list.Count;
        list.AddRange(Parse(rewards, before));
        Pad(list, before + maxCount);
    }

    /// <summary>What a box holds is sure, whatever the text says.</summary>
    public static List<RewardInfo> GetBoxReward(string rewards)
    {
        List<RewardInfo> list = [.. Parse(rewards.Contains('#') ? rewards : rewards.Replace('|', '#'))];
        list.ForEach(reward => reward.probability = RewardInfo.Sure);
        return list;
    }

    public static List<RewardInfo> GetBoxSourceData(int map, int bigLevel)
    {
        int chapter = MapBigLevelSourceDataProxy.GetEditBigLevel(map, bigLevel);
        return GetBoxReward(
            LevelProxies.Need<BoxSourceDataProxy>().BoxSource_Data?.datas.Find(row => row.bigLevel == chapter)?.rewards ?? "");
    }

    public static List<RewardInfo> GetStarRewardSourceData(int map, int bigLevel, RewardStarType type)
    {
        int chapter = MapBigLevelSourceDataProxy.GetEditBigLevel(map, bigLevel);
        var row = LevelProxies.Need<StarRewardSourceDataProxy>().StarRewardSource_Data?.datas?.Find(row => row.bigLevel == chapter);
        return GetBoxReward(type switch
        {
            RewardStarType.Star10 => row?.rewards10,
            RewardStarType.Star20 => row?.rewards20,
            RewardStarType.Star30 => row?.rewards30,
            _ => null,
        } ?? "");
    }

    public static RewardInfo ConstructBoxRewardInfo() => new() { goodId = "0", count = 1, name = "宝箱", probability = RewardInfo.Sure };

    /// <summary>Reads the scores for one, two and three stars, such as "2000,4000,6000".</summary>
    public static (int One, int Two, int Three) StarScores(string starScore)
    {
        string[] scores = starScore.Split(',');
        return (Cell.NumberAt(scores, 0), Cell.NumberAt(scores, 1), Cell.NumberAt(scores, 2));
    }

    /// <summary>The first two chapters offer nothing but a plain start.</summary>
    public static PrepareButtonState GetPrepareButtonState(int mapLv, int bigLv, bool hasPlayCard, int adPlayTimes, int maxADPlayTimes)
    {
        bool offersBonus = !hasPlayCard && (mapLv > 1 || (mapLv == 1 && bigLv >= 3));
        return new PrepareButtonState
        {
            showStart1Button = !hasPlayCard && !offersBonus,
            showStart2Button = offersBonus,
            showADStartButton = offersBonus && adPlayTimes < maxADPlayTimes,
            showBuyPlayCardButton = offersBonus && adPlayTimes >= maxADPlayTimes,
            showPlayCardStartButton = hasPlayCard,
        };
    }

    public static bool IsMapOpen(int map, int condition) => (MapOpenCondition)condition switch
    {
        MapOpenCondition.Shop2 => ShopUnlock.IsShopOpen(UnlockEntranceType.ColdShop),
        MapOpenCondition.Close => false,
        _ => true,
    };

    public static int GetAdPowerCount(int AdPowerCount) => AdPowerCount;

    public static int GetMaxAddPowerTimes(int MaxAddPowerTimes) => MaxAddPowerTimes;

    /// <param name="rewards">
    /// Kind, id, count and percent of each, such as "5,9,300,100#7,15,1,20": 300 gold for sure, and with a chance of one in five something
    /// of kind 7. Without a percentage it is sure.
    /// </param>
    private static List<RewardInfo> Parse(string rewards, int firstIndex = 0)
    {
        List<RewardInfo> parsed = [];
        foreach (string[] fields in rewards.Split('#').Select(entry => entry.Split(',')).Where(fields => fields.Length >= 3))
        {
            string probability = fields.ElementAtOrDefault(3) ?? $"{RewardInfo.Sure}";
            parsed.Add(ChangeRewardInfo(firstIndex + parsed.Count, fields[0], fields[1], fields[2], probability));
        }

        return parsed;
    }

    private static void Pad(List<RewardInfo> rewards, int count)
    {
        while (rewards.Count < count)
            rewards.Add(new RewardInfo());
    }
}
