using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using Gloabal;
using KVX;

namespace Game.Testing;

/// <summary>What a player owns that deeds can cost, in the cafe and in the hall.</summary>
public static partial class Purse
{
    /// <summary>The amounts that the next start of the game finds, by their place in the save.</summary>
    public static SortedDictionary<string, long> Read(PlayerFiles files) =>
        Read(files.List().Select(file => KeyValuePair.Create(file, files.Read(file)!)));

    /// <inheritdoc cref="Read(PlayerFiles)"/>
    public static SortedDictionary<string, long> Read(IEnumerable<KeyValuePair<string, byte[]>> files)
    {
        var amounts = new SortedDictionary<string, long>(StringComparer.Ordinal);
        foreach (var (file, data) in files.Where(file => file.Key.EndsWith(".json", StringComparison.Ordinal)))
        {
            foreach (var (path, value) in SavedValues.Of(data))
            {
                if (Amount().IsMatch(file + path) && long.Parse(value, CultureInfo.InvariantCulture) is not 0 and var amount)
                    amounts[file + path] = amount;
            }
        }

        return amounts;
    }

    /// <summary>Leaves the player of the running game less than any deed costs.</summary>
    public static void Empty()
    {
        var bag = ProxyCollection.bagProxy;
        PlayerProgress.SetAllMoney(0);
        foreach (var goods in (GoodsType[])[GoodsType.AD_Tickect, GoodsType.Degin_Tickect, GoodsType.Match_Tickect])
            bag.ConsumeGoods(goods, bag.GetGoodsCount(goods));

        ProxyCollection.playerProxy.UpdatePower(2);
        if (ResourceManager.Instance.PlayerData is not { } player)
            return;

        player.power = 2;
        player.takeoutFreeTicketCount = 0;
        player.bag.ownedTakeoutTicket = 0;
        player.bag.ownedFishFoods.ForEach(bait => bait.count = 0);
        player.bag.ownedGoods.ForEach(item => item.count = 0);
        ResourceManager.Instance.SavePlayerData();
    }

    [GeneratedRegex("""
        ^GameData/(bag/.+\.count | PlayerData\.json\.power)\.displayValue$
        | ^data/player\.json\.(power|diamond|allIncome|day_progress|takeoutFreeTicketCount|bag\.(.+\.count|ownedTakeoutTicket))$
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Amount();
}
