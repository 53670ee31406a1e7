using Gloabal;

namespace Dialog3D;

public sealed class FoodRuleOutput
{
    public string id = "";
    public string iconPath = "";
    public string name = "";
    public int level = 1;
}

public sealed class FoodRuleDetailOutput
{
    public string id = "";
    public string name = "";
    public string description = "";
    public List<FoodRuleConditionOutput> conditions = [];
    public List<BigRewardOutput> rewards = [];
    public bool isAllComplete;
}

public sealed class FoodRuleConditionOutput
{
    public string name = "";
    public int nextLevel;
    public int needNum;
    public int currentNum;
    public bool isComplete;
}

/// <summary>Sets of dishes that go together. Owning a set earns its first reward, and each star of all its dishes another.</summary>
public static class FoodRules
{
    private const int RewardCells = 5;

    private static FoodSourceDataProxy FoodTable => ProxyCollection.foodSourceProxy;

    private static BagData Bag => ProxyCollection.bagProxy.data!;

    public static List<FoodRuleOutput> List() => [.. ProxyCollection.foodRuleSourceProxy.data!.datas
        .Select(row => new FoodRuleOutput { id = row.id, name = row.name, level = LevelOf(row.id) })];

    /// <summary>Sends the list to whoever shows it. The recipe dialog doesn't, and hides its own list.</summary>
    [PublicAPI]
    public static void SendList() => Facade.GetInstance()
        .SendNotification(Define.Notify.MenuDevelop_SetScrollView, List(), Define.CommandType.MenuDevelop_Toggle_Compound);

    public static FoodRuleDetailOutput Describe(FoodRuleSourceInfo row)
    {
        int level = LevelOf(row.id);
        string rewards = row.rewards.Split('&').ElementAtOrDefault(level) ?? "";
        var detail = new FoodRuleDetailOutput
        {
            id = row.id,
            name = row.name,
            description = row.description,
            conditions = [.. ThisFunction.SplitComma(row.foods).Select(dish => ConditionOf(dish, level))],
            rewards = [.. ThisFunction.SplitTrim(rewards, '#').Select(BigRewardOutput.Parse)],
        };
        detail.isAllComplete = detail.rewards.Count > 0 && detail.conditions.TrueForAll(condition => condition.isComplete);
        while (detail.rewards.Count < RewardCells)
            detail.rewards.Add(new BigRewardOutput());

        return detail;
    }

    /// <summary>Gives the rewards of a set and moves on to its next step, so that none is paid twice.</summary>
    public static void Claim(FoodRuleDetailOutput detail)
    {
        Facade.GetInstance().SendDisposableCommand<BigRewardCommand>(detail.rewards);
        if (Bag.ownedFoodRule.GetData(detail.id) is { } owned)
        {
            owned.level++;
            ProxyCollection.bagProxy.Save(GoodsBigType.FoodRule);
        }

        ProxyCollection.bagProxy.BuyFoodRule(detail.id);
    }

    private static int LevelOf(string id) => Bag.ownedFoodRule.GetData(id)?.level ?? 0;

    private static FoodRuleConditionOutput ConditionOf(string dishId, int level)
    {
        string dish = FoodTable.GetData(dishId)?.name ?? "";
        int reached = Bag.ownedFoodMenu.GetData(dishId) is not { } owned ? 0
            : level == 0 ? 1
            : owned.star;
        return new FoodRuleConditionOutput
        {
            name = level == 0 ? "拥有" + dish : $"{dish}等级到达{level + 1}",
            nextLevel = level + 1,
            needNum = level + 1,
            currentNum = reached,
            isComplete = reached > level,
        };
    }
}
