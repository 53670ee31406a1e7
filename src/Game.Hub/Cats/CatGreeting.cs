using Engine;
using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>Welcomes a player who comes back: a cat of the cafe runs up, says hello, and then tells what waits for the player.</summary>
public sealed class CatGreeting(CatCyc3D director)
{
    /// <summary>Seconds until the cafe has settled and the cat sets off.</summary>
    private const float Delay = 1.5f;

    /// <summary>Seconds after the greeting until the cat speaks of what waits, and until it goes on with the next thing.</summary>
    private const float NewsAfter = 4, NextNewsAfter = 2.4f;

    /// <summary>
    /// A player who has been away for long gets a letter from the cats, which is written at that moment. A cat points out unread letters
    /// that are no older than this, in seconds.
    /// </summary>
    private const int JustWritten = 600;

    public void Begin() => director.After(Delay, GreetPlayer);

    private void GreetPlayer()
    {
        var free = director.Cats.Where(cat => cat.IsIdleInCafe).ToList();
        var greeter = free.Find(cat => director.Ground.IsFirstPlace(cat.Object.Position)) ?? free.FirstOrDefault();
        greeter?.Bubbles.HeartDel();
        greeter?.Handling.Greet(director.Ground.FirstPlace, GreetingOf(greeter));

        foreach (var (i, tell) in ListNews(greeter).Take(2).Index())
            director.After(NewsAfter + (i * NextNewsAfter), tell);
    }

    private static string GreetingOf(YardCat3D cat) =>
        Awaited.OfToday(ProxyCollection.catSourceProxy.GetData($"{cat.catID}")?.greeting.Split('|') ?? []) ?? "";

    /// <summary>What waits for the player. The bowl comes last, as it is empty on most days.</summary>
    private static IEnumerable<Action> ListNews(YardCat3D? cat)
    {
        bool hasMail = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Email);
        if (hasMail && ProxyCollection.emailProxy.IsUnreadSince(Time.current - JustWritten))
            yield return () => ShowLetter(cat);

        foreach (string news in Awaited.ListNews())
            yield return () => cat.Alive()?.Bubbles.GoOn(news);

        if (YardGroundTool.Current is { Basin.AwaitsFood: true })
            yield return () => cat.Alive()?.Bubbles.GoOn(Awaited.OfToday(["饭碗空啦！", "盆底照见我", "肚子在叫"])!);
    }

    /// <summary>The letters lie in a box at the edge of the screen, where nobody looks for them.</summary>
    private static void ShowLetter(YardCat3D? cat)
    {
        cat.Alive()?.Bubbles.GoOn("看看信吧！");
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.PullOutBox);
    }
}
