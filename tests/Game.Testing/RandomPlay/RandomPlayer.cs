using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Testing;

/// <summary>
/// Somebody who knows no rules: taps, drags, types, goes back, closes the game and starts it again. Notes what no player should meet:
/// errors in the log, screens without a way home, and things that are still to come.
/// </summary>
public sealed class RandomPlayer : IDisposable
{
    private const int Remembered = 40;

    /// <summary>Errors that the game is meant to log.</summary>
    private static readonly string[] wanted =
    [
        "error order===>", """{"STE":"OK"}""",
        // The first purchase doesn't count double again yet.
        "Request_ResetShopDiamondDouble response is 0",
    ];

    private static readonly string[] inputs = ["猫", "7", "abc", "🐱", "一二三四五六七八九十一二三四五六七八九十", " ", "\"{}"];
    private static readonly RedirectionType[] links = Enum.GetValues<RedirectionType>();

    private readonly JourneyPlayer player;
    private readonly Random random;
    private readonly ServerMood mood;
    private readonly Curiosity curiosity;
    private readonly Action<World>? show;
    private readonly DoubleTapper? doubleTapper;
    private readonly Mishaps? mishaps;
    private readonly EnterPresser? enterPresser;
    private readonly Queue<string> last = new();
    private MoodyServer server = null!;
    private int movesSinceHub;

    /// <param name="files">The save to begin with; it is played on.</param>
    /// <param name="mood">How the server answers once the hub is open.</param>
    /// <param name="show">Is given each world that begins, to draw it.</param>
    /// <param name="tapsTwice">Each tap is a double one, and what its second half does is a fault if it does harm.</param>
    /// <param name="isClumsy">Has a hand and a machine that do things unasked.</param>
    /// <param name="pressesEnter">Presses Enter wherever a tap has led. It is a fault if that pays.</param>
    public RandomPlayer(PlayerFiles files, DateTimeOffset now, int seed, ServerMood mood = ServerMood.Well, Action<World>? show = null,
        bool tapsTwice = false, bool isClumsy = false, bool pressesEnter = false)
    {
        random = new Random(seed);
        this.mood = mood;
        this.show = show;
        curiosity = new Curiosity(() => player!.World, random,
            (thing, _) => string.Concat($"{player!.World.Scenes.Active.Name}:{thing.FullPath}".Where(letter => !char.IsDigit(letter))));
        if (tapsTwice)
            doubleTapper = new DoubleTapper(() => player!, random, Note);
        if (isClumsy)
            mishaps = new Mishaps(() => player!, random);
        if (pressesEnter)
            enterPresser = new EnterPresser(() => player!, Note);

        Log.AddSink(Hear);
        player = new JourneyPlayer(files, now, TimeSpan.FromTicks(1), real => server = new MoodyServer(real, seed));
        Begin();
    }

    /// <summary>Each fault once, with what was done before.</summary>
    public Dictionary<string, string> Faults { get; } = [];

    public event Action<string, string>? Found;

    /// <summary>Raised after each deed with what it was.</summary>
    public event Action<string>? Did;

    /// <summary>How often each scene and dialog was seen.</summary>
    public SortedDictionary<string, int> Places { get; } = new(StringComparer.Ordinal);

    private TimeSpan Played => player.Played - (mishaps?.Away ?? default);

    public static bool IsWanted(string error) => wanted.Any(start => error.StartsWith(start, StringComparison.Ordinal));

    /// <summary>The save of somebody who was given a shop of this level, and knows all guides.</summary>
    public static MemoryPlayerFiles MakeSave(int shopLevel, DateTimeOffset now)
    {
        const int Plenty = 1_000_000;
        var files = new MemoryPlayerFiles();
        using var player = new JourneyPlayer(files, now);
        PlayerProgress.FinishGuides();
        ProxyCollection.playerProxy.UpdateShopLevel(shopLevel);
        KVX.Rule.ShopUnlock.CheckUnlock(false);

        foreach (var money in (MoneyType[])[MoneyType.Gold, MoneyType.Heart, MoneyType.Diamond, MoneyType.SmallDriedFish])
        {
            ProxyCollection.bagProxy.UpdateMoney(money, Plenty);
        }

        player.World.SetFocus(false);
        return files;
    }

    public void Dispose()
    {
        Log.RemoveSink(Hear);
        player.Dispose();
    }

    public void Play(TimeSpan time)
    {
        for (var end = Played + time; Played < end;)
        {
            Move();
            Look();
        }
    }

    private void Move()
    {
        if (player.Dialogs.Contains("LoadingUIForm") && random.Next(5) > 0)
        {
            player.Wait(1);
            return;
        }

        if (player is { IsInHub: true, Dialogs.Length: 0 } && random.Next(5) == 0)
        {
            Travel();
            return;
        }

        if (mishaps != null && random.Next(5) == 0)
        {
            var (what, happen) = mishaps.Next();
            Do(what, happen, random.Next(2) == 0 ? Anywhere() : curiosity.Next()?.At ?? Anywhere());
            return;
        }

        switch (random.Next(400))
        {
            case < 290:
                TapSomething();
                break;
            case < 310:
                Do("tap", at => player.Tap(at, random.NextDouble()), Anywhere());
                break;
            case < 350:
                Do("drag", at => player.Drag(at, Anywhere(), Anywhere()), Anywhere());
                break;
            case < 380:
                Do("back", _ => player.PressBack());
                break;
            case < 395:
                Do("wait", _ => player.Wait(random.Next(1, 12)));
                break;
            case < 399:
                Type();
                break;
            default:
                Restart();
                break;
        }
    }

    private void TapSomething()
    {
        if (curiosity.Next() is not var (path, place))
            return;

        if (doubleTapper != null)
            Do("tap twice " + path, doubleTapper.Tap, place);
        else
            Do("tap " + path, at => player.Tap(at, 0.1 + (random.NextDouble() * 0.6)), place);

        if (enterPresser != null)
            Do("press Enter", _ => enterPresser.Press());
    }

    private Vector2 Anywhere() => new(random.NextSingle() * World.Screen.X, random.NextSingle() * World.Screen.Y);

    private void Type()
    {
        string text = inputs[random.Next(inputs.Length)];
        Do("type " + text, _ =>
        {
            player.World.Input.Add(new InputEvent.Text(text));
            player.World.Input.Add(new InputEvent.KeyDown(Key.Enter));
            player.World.Input.Add(new InputEvent.KeyUp(Key.Enter));
            player.Wait(0.5);
        });
    }

    /// <summary>Follows one of the links that tasks and goods have.</summary>
    private void Travel()
    {
        var way = links[random.Next(links.Length)];
        Do($"go to {way}", _ =>
        {
            KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(way));
            player.Wait(1);
        });
    }

    private void Restart() => Do("restart", _ =>
    {
        player.ComeBackAfter(TimeSpan.FromMinutes(Math.Pow(10, random.NextDouble() * 4)));
        Begin();
    });

    /// <summary>From here on failures are told and the game goes on, as in the real program.</summary>
    private void Begin()
    {
        player.World.Strict = false;
        server.Mood = mood;
        show?.Invoke(player.World);
    }

    private void Do(string what, Action<Vector2> act, Vector2 at = default)
    {
        last.Enqueue($"[{string.Join(", ", player.Dialogs)}] {what} at {at.X:0}, {at.Y:0}");
        if (last.Count > Remembered)
            last.Dequeue();

        act(at);
        Did?.Invoke(last.Last());
    }

    /// <summary>Whoever has strayed far enough must find home again.</summary>
    private void Look()
    {
        const int Patience = 150;
        string[] dialogs = player.Dialogs;
        foreach (string place in dialogs.Append(player.World.Scenes.Active.Name))
            Places[place] = Places.GetValueOrDefault(place) + 1;
        if (player.Words.Contains("猫咪们还在布置这里", StringComparison.Ordinal))
            Note("A way that leads nowhere yet", last.Last());
        if (player.World.QuitRequested)
            Restart();

        movesSinceHub = player.IsInHub && dialogs.Length == 0 ? 0 : movesSinceHub + 1;
        if (movesSinceHub < Patience)
            return;

        movesSinceHub = 0;

        try
        {
            player.Settle();
        }
        catch (InvalidOperationException stuck)
        {
            Note($"Dead end in {player.World.Scenes.Active.Name} [{string.Join(", ", dialogs)}]", stuck.Message);
            Restart();
        }
    }

    /// <summary>Complaints about a server that is ill are as they should be; exceptions never are.</summary>
    private void Hear(LogLevel level, string message)
    {
        if (level != LogLevel.Error || IsWanted(message))
            return;

        if (mood == ServerMood.Well || message.Contains("Exception", StringComparison.Ordinal))
        {
            Note(message.Split('\n')[0], $"{message}\n{Environment.StackTrace}");
        }
    }

    private void Note(string fault, string details)
    {
        details += "\nBefore:\n  " + string.Join("\n  ", last);
        if (Faults.TryAdd(fault, details))
            Found?.Invoke(fault, details);
    }
}
