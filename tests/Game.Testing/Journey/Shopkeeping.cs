using Davo3VScene;
using Engine;
using Gloabal;

namespace Game.Testing;

/// <summary>The everyday work in the cafe, by which every step can earn the coins that it lacks.</summary>
public static class Shopkeeping
{
    private const int MostRounds = 3000;

    /// <summary>After so many rounds of work a greedy player looks what the other shop has earned meanwhile.</summary>
    private const int RoundsInAShop = 6;

    /// <summary>Walks over the street to another shop, if it isn't this one.</summary>
    public static void GoTo(JourneyPlayer player, ShopType shop)
    {
        if (ProxyCollection.yardProxy.data.shopType == shop)
            return;

        player.Tap("score/Switch/Button", 1);
        player.Tap($"{shop}", 1);
        player.Tap(player.World.Find("ShopOutdoor/" + (shop == ShopType.Cold ? "outdoor_ice" : "outdoor_zodizi"))!, 2);
        player.Settle();
    }

    /// <summary>Helps the cook, and picks up what lies on the tables.</summary>
    public static void Work(JourneyPlayer player)
    {
        player.RestWhenTired();
        player.CatchUpOnHabits();
        if (player.Seen("clerkRate_2/clerkicon") is { } badge)
            player.Hold(player.PlaceOf(badge), 5);

        player.Linger(5);

        player.During("coins of guests", () => TakeCoins(player));

        FetchHearts(player);

        // Now and then an advert is offered for half an hour's income, for a few seconds.
        if (player.TryTap("btn_adGift", 1))
        {
            player.TryAdvert("card/take");
            player.Settle();
        }
    }

    private static void TakeCoins(JourneyPlayer player)
    {
        foreach (var pile in player.World.FindAll<CoinPile>().Where(pile => pile.IsCollectable))
        {
            player.LookAt(pile.Object);
            player.Tap(pile.Object, 0.3);
            player.Settle();
        }
    }

    /// <summary>Taps the hearts over the cats that the view shows. False where there are none.</summary>
    public static bool FetchHearts(JourneyPlayer player)
    {
        var bubbles = player.World.FindAll<CatHeart>().FindAll(hearts => hearts.Get<CatBubblePlacer>()!.Place != null);
        foreach (var bubble in bubbles)
        {
            // Its cat may have walked off with it while another one's hearts were fetched.
            if (bubble.Alive() == null || player.World.DrawOrder.CenterOnScreen(bubble.Object.Need("pop/bg")) is not { } place)
                continue;

            player.Tap(place, 0.5);
            player.Settle();
        }

        return bubbles.Count > 0;
    }

    /// <summary>Works in the coffee shop, which has the most tables.</summary>
    public static void EarnUntil(JourneyPlayer player, Func<bool> hasEnough, string purpose)
    {
        for (int round = 0; !hasEnough(); round++)
        {
            if (round == MostRounds)
                throw player.Stuck($"could not earn enough for {purpose}");

            bool isElsewhere = player.IsGreedy && round / RoundsInAShop % 2 == 1
                && KVX.Rule.ShopUnlock.IsEntrancenOpened(UnlockEntranceType.ColdShop);
            GoTo(player, isElsewhere ? ShopType.Cold : ShopType.Zodizi);
            Work(player);
        }
    }
}
