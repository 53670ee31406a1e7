using System.Collections.Immutable;
using Engine;
using Game.Tests.Hall.Levels;
using Gloabal;

namespace Game.Tests;

/// <summary>Repeats an outing while calls to the disk fail, and says what is wrong then.</summary>
internal sealed class DiskTrial : IDisposable
{
    /// <summary>Of all that the game deletes, only this must have gone: the next design would be sent with the old photo.</summary>
    private const string DesignPhoto = "ChallengeImg/";

    /// <summary>It comes back by a point in five minutes, for which a player may be held up who can't begin a day.</summary>
    private const string PowerOfHall = "data/player.json.power";
    private const int MostPowerRegained = 3;

    private static readonly string memoryDisk = "/dev/shm";
    private static readonly string gold = $"GameData/bag/money.json.datas[{(int)MoneyType.Gold}].count.displayValue";

    private readonly string folder = Directory.Exists(memoryDisk)
        ? Directory.CreateDirectory(Path.Combine(memoryDisk, Path.GetRandomFileName())).FullName
        : Directory.CreateTempSubdirectory().FullName;

    private readonly Outing outing;
    private readonly MemoryPlayerFiles save;
    private readonly List<SortedDictionary<string, long>> ends;
    private DiskTouch[] answered = [];
    private bool isPlaying;

    public DiskTrial(Outing outing, MemoryPlayerFiles save)
    {
        this.outing = outing;
        this.save = save;
        ends = FindEnds();

        // Who doesn't notice it asks the disk for as much as when nothing fails.
        FaultOfMoments = Try(disk => disk.HoldEachForAMoment(), isNoticed: false);
        Calls = answered;
    }

    /// <summary>
    /// What is wrong when another program holds each file for a moment whenever the game wants it. Nobody should notice that.
    /// </summary>
    public string? FaultOfMoments { get; }

    /// <summary>All that the outing asks of the disk, in order.</summary>
    public DiskTouch[] Calls { get; }

    private string Played => Path.Combine(folder, "played");

    /// <summary>A copy of the files as they are when the program ends in the middle.</summary>
    private string Left => Path.Combine(folder, "left");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>All that can be tried. A later call on the same file fails in one way only.</summary>
    public IEnumerable<(int Number, DiskFault Kind)> ListFaults()
    {
        var known = new HashSet<DiskTouch>();
        foreach (var (number, call) in Calls.Index())
        {
            yield return (number, DiskFault.InUse);
            if (!known.Add(call))
                continue;

            yield return (number, DiskFault.Denied);
            if (call.Call == DiskCall.Write)
                yield return (number, DiskFault.Full);
        }
    }

    /// <summary>Lets one of the calls fail, and the same call on the same file from then on.</summary>
    /// <returns>What is wrong, or null.</returns>
    public string? Fail(int number, DiskFault kind)
    {
        var failing = Calls[number];
        return Try(
            disk => disk.Fail((call, made) => made >= number && call == failing ? kind.ToException() : null),
            isNoticed: failing.Call != DiskCall.Delete || failing.Path.StartsWith(DesignPhoto, StringComparison.Ordinal));
    }

    /// <summary>
    /// What the player may own afterwards: all that a start finds that comes after some moment of an outing in which nothing fails.
    /// </summary>
    private List<SortedDictionary<string, long>> FindEnds()
    {
        var files = new RememberedFiles();
        save.CopyTo(files);
        var moments = new Dictionary<string, ImmutableSortedDictionary<string, byte[]>> { ["nothing was played"] = files.State };
        files.Changed += () => moments[string.Join(' ', Purse.Read(files.State))] = files.State;
        Start(files);
        Play(() => { });
        if (World.Exists)
            World.Current.Dispose();

        var found = new List<SortedDictionary<string, long>>();
        foreach (var moment in moments.Values)
        {
            var purse = ComeAgain(new RememberedFiles(moment));
            if (!found.Exists(known => Changes(known, purse) == ""))
                found.Add(purse);
        }

        return found;
    }

    private string? Try(Action<FaultyDisk> fail, bool isNoticed)
    {
        var disk = new FaultyDisk();
        string? fault = null;
        try
        {
            Play(disk, () => fail(disk));
        }
        catch (Exception failure) when (IsOfGame(failure))
        {
            fault = $"The game ends: {failure}";
        }
        catch (Exception stuck)
        {
            if (!isNoticed)
                fault = $"The player notices: {stuck.Message}";
        }

        isPlaying = false;
        if (World.Exists)
            fault ??= LookForButtons();

        answered = disk.Answered;
        disk.Fail(null);
        if (World.Exists)
            World.Current.SetFocus(false);

        Copy();
        if (World.Exists)
        {
            World.Current.SetFocus(true);
            fault ??= GoHome();
            World.Current.Dispose();
        }

        return fault ?? LookIntoPurse();
    }

    private void Play(FaultyDisk disk, Action begin)
    {
        if (Directory.Exists(Played))
            Directory.Delete(Played, recursive: true);

        save.CopyTo(new DiskPlayerFiles(Played));
        bool isLogin = outing.Name == Outing.Login;
        if (isLogin)
            begin();

        try
        {
            Start(new DiskPlayerFiles(Played, disk));
        }
        catch (PlayerFilesException)
        {
            // The program says so, and asks whether to try again.
            if (World.Exists)
                World.Current.Dispose();

            return;
        }

        Play(() =>
        {
            if (!isLogin)
                begin();
        });
    }

    private void Start(PlayerFiles files)
    {
        var world = outing.Start(files, isStrict: false);
        isPlaying = true;
        world.Ticked += () => ReadTrouble(world);
    }

    private void Play(Action begin)
    {
        var player = new JourneyPlayer(World.Current);
        outing.LogIn(player);
        begin();
        outing.Go(player);
        outing.Play(player);
    }

    /// <summary>Whoever reads that a file can't be used closes the message and goes on.</summary>
    private void ReadTrouble(World world)
    {
        if (!isPlaying)
            return;

        foreach (var message in world.FindAll<Review.MessagePopupDialog>())
        {
            if (message.description.Text.Contains("暂时", StringComparison.Ordinal))
                message.Dismiss();
        }
    }

    private void Copy()
    {
        if (Directory.Exists(Left))
            Directory.Delete(Left, recursive: true);

        foreach (string file in Directory.GetFiles(Played, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(Left, Path.GetRelativePath(Played, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private static string? LookForButtons()
    {
        const int Patience = 10;
        var world = World.Current;
        for (int seconds = 0; seconds < Patience; seconds++)
        {
            if (world.FindAll<Control>().Exists(control => world.PlaceToTap(control.Object) != null))
                return null;

            world.Advance(1);
        }

        return "No button is left. " + new JourneyPlayer(world).Stuck("nothing can be tapped").Message;
    }

    private string? GoHome()
    {
        var player = new JourneyPlayer(World.Current);
        try
        {
            if (outing.IsInHall)
                GoToHouse(player);
            else
                GoToHub(player);

            return null;
        }
        catch (InvalidOperationException stuck)
        {
            return "No way leads home. " + stuck.Message;
        }
    }

    private static void GoToHub(JourneyPlayer player)
    {
        for (int tries = 0; tries < 10 && !player.IsInHub; tries++)
        {
            if (player.Seen("ChannelStartGameButton") != null)
            {
                player.Enter();
            }
            else if (!player.TryTap("btn_confirm", 3))
            {
                // Kitchens and boards ask whether the player means it.
                player.PressBack();
                player.TryTap("btn_left", 2);
            }
        }

        player.Settle();
    }

    private static void GoToHouse(JourneyPlayer player)
    {
        var hand = new LevelPlayer(player.World);
        for (int tries = 0; tries < 60; tries++)
        {
            if (player.Seen("btn_business/btn_name") != null && player.Dialogs.Length == 0)
                return;

            if (player.TryTap("btnGuestLogin", 4) || hand.AnswerPopup())
                continue;

            // The keeper's words go on by a tap.
            player.PressBack();
            player.Tap(World.Screen / 2);
        }

        throw player.Stuck("no way leads to the house");
    }

    private string? LookIntoPurse()
    {
        try
        {
            var purse = ComeAgain(new DiskPlayerFiles(Left));
            string[] changes = [.. ends.Select(end => Changes(end, purse))];
            return changes.Contains("") ? null : $"The purse is another: {string.Join("\nor ", changes)}";
        }
        catch (Exception failure)
        {
            if (World.Exists)
                World.Current.Dispose();

            return $"The next start fails: {failure}";
        }
    }

    /// <summary>Starts the game again and goes to where the outing begins, which pays what still waited there.</summary>
    private SortedDictionary<string, long> ComeAgain(PlayerFiles files)
    {
        using var world = outing.Start(files, isStrict: true);
        var player = new JourneyPlayer(world);
        outing.LogIn(player);
        outing.Go(player);
        return Purse.Read(files);
    }

    private static string Changes(SortedDictionary<string, long> before, SortedDictionary<string, long> now) => string.Join(", ",
        from place in before.Keys.Union(now.Keys)
        let was = before.GetValueOrDefault(place)
        let amount = now.GetValueOrDefault(place)
        where place == gold ? !IsAbout(was, amount)
            : place == PowerOfHall ? amount < was || amount > was + MostPowerRegained
            : was != amount
        select $"{place} {was} > {amount}");

    /// <summary>A stall earns each second, so it has earned something else when the player was held up.</summary>
    private static bool IsAbout(long amount, long other) => Math.Abs(amount - other) < amount / 200;

    /// <summary>What the player's hand doesn't find is told by itself.</summary>
    private static bool IsOfGame(Exception failure) => failure.StackTrace!.Contains("at Engine.World.Tick(", StringComparison.Ordinal);
}
