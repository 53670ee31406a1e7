using Gloabal;
using KVX.Rule;

namespace ShopCompetitionScene;

/// <summary>
/// The tickets that a match has cost, until it is decided. They come back if the player leaves before the first pick, and once a day if the
/// game is closed later. Whoever gives up or falls behind forfeits them: otherwise closing the game in time would be cheaper than losing.
/// </summary>
public static class MatchStake
{
    /// <summary>Whether the tickets of a match that is cut off now would come back.</summary>
    public static bool ReturnsToday => Time.IsNewDay(Saved.stakeReturnTimestamp);

    private static ShopCompetitionArchive Saved => SeasonProxies.Saved;

    public static void Put(int tickets)
    {
        Saved.stake = tickets;
        Saved.hasPicked = false;
        SeasonProxies.Archive.Save();
    }

    /// <summary>The player has seen something of the opponent, so that leaving is no longer free.</summary>
    public static void NotePick()
    {
        Saved.hasPicked = true;
        SeasonProxies.Archive.Save();
    }

    public static void Forfeit() => Put(0);

    public static void Return()
    {
        int tickets = Saved.stake;
        if (tickets == 0)
            return;

        Put(0);
        ProxyCollection.bagProxy.BuyGoods(GoodsType.Match_Tickect, tickets);
    }

    /// <summary>Settles a match during which the game was closed, and tells the player how.</summary>
    public static void SettleCutMatch()
    {
        if (Saved.stake == 0)
            return;

        bool isFree = !Saved.hasPicked;
        if (!isFree && !ReturnsToday)
        {
            Forfeit();
            ShowTipCommand.Show("今天已经退过一次，上一场的券不退了");
            return;
        }

        if (!isFree)
            Saved.stakeReturnTimestamp = Time.currentStamp;

        Return();
        ShowTipCommand.Show("上一场没比完，比赛券还给你了");
    }
}
