using Gloabal;
using MiniGames;

namespace Gallery;

/// <summary>Opens mini-games over a running hub.</summary>
public static class ArcadeSamples
{
    /// <summary>Opens a game as on a later visit, with twenty tickets; a game of levels at the given one.</summary>
    public static void Play(string sceneName, int level = 0)
    {
        var archive = MiniGame.WithScene(sceneName)?.Archive;
        archive?.SaveShowHelp();
        if (level > 0) (archive as ILevelArchive)?.SaveMapIndex(level);
        SetTickets(20);
        Davo3VScene.GameGoCommand.Launch(sceneName);
    }

    public static void SetTickets(int count) => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Redemptionticket, count - Tickets.Owned);
}
