namespace Game.Testing;

/// <summary>The everyday work in the cafe, by which every step can earn the coins that it lacks.</summary>
public static class Shopkeeping
{
    private const int MostRounds = 3000;

    /// <summary>Helps the cook, and picks up what lies on the tables.</summary>
    public static void Work(JourneyPlayer player)
    {
        player.RestWhenTired();
        if (player.Seen("clerkRate_2/clerkicon") is { } badge) player.Hold(player.PlaceOf(badge), 5);
        player.Wait(5);
        foreach (var pile in player.World.FindAll<CoinPile>().Where(pile => pile.IsCollectable))
        {
            player.LookAt(pile.Object);
            player.Tap(pile.Object, 0.3);
            player.Settle();
        }
    }

    public static void EarnUntil(JourneyPlayer player, Func<bool> hasEnough, string purpose)
    {
        for (int round = 0; !hasEnough(); round++)
        {
            if (round == MostRounds) throw player.Stuck($"could not earn enough for {purpose}");
            Work(player);
        }
    }
}
