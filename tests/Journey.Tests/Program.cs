/*
 * Drives the game from the command line: the first argument picks a mode, and with no mode matched
 * a journey is played to a shop level, 50 unless told otherwise. That run takes up the last save
 * or a new game, lets a Journey play level by level, and books what was finished on which day for
 * the tables at the end. Days are counted from the static begin, which has to be settled before a
 * player is made. Keep writes a save with a bookmark of game time and hours played, and Open reads
 * both back, for other modes too.
 */
using System.Globalization;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests;

/// <summary>
/// Plays the journey for months and prints how it goes: [level] [folder for a save of each level] [--greedy] [--eager]
/// [--evening=10] [--days=365], the last of which goes on for so many days after the level.
/// </summary>
internal static class Program
{
    private const string Bookmark = "journey.txt", EveningOption = "--evening=", DaysOption = "--days=";

    /// <summary>How many days a page of the diary of moneys tells of.</summary>
    private const int DaysOfPage = 30;

    /// <summary>
    /// The zero of all day counts. A save that is taken up again still counts from here, not from
    /// its own time.
    /// </summary>
    private static DateTimeOffset begin = new ManualClock().Now;

    private static void Main(string[] args)
    {
        switch (args)
        {
            case ["--random", .. var how]:
                RandomPlay.Run(how);
                break;
            case ["--kill", .. var how]:
                KillPlay.Run(how);
                break;
            case ["--disk", .. var how]:
                DiskPlay.Run(how);
                break;
            case ["--scene", .. var how]:
                ScenePlay.Run(how);
                break;
            case ["--kitchens", .. var how]:
                KitchenPlay.Run(how);
                break;
            case ["--open", .. var how]:
                OpenForms.Run(how);
                break;
            // Matches only when a save follows the switch; the part of a form's name after it may
            // be missing.
            case ["--ways", var save, .. var forms]:
                WaysBack.Run(save, forms.FirstOrDefault() ?? "");
                break;
            case ["--dots", var save, .. var places]:
                RedDots.Run(save, places.FirstOrDefault() ?? "");
                break;
            case ["--habit", var save, .. var names]:
                TryHabits(save, names);
                break;
            default:
                PlayOn(args);
                break;
        }
    }

    private static void PlayOn(string[] args)
    {
        bool isGreedy = args.Contains("--greedy");
        string[] words = [.. args.Where(word => !word.StartsWith("--", StringComparison.Ordinal))];
        int goal = int.Parse(words.ElementAtOrDefault(0) ?? "50", CultureInfo.InvariantCulture);
        string? saves = words.ElementAtOrDefault(1);

        var sittings = SittingsIn(args);
        // With one sitting a day, the first day starts at that sitting. This has to come before
        // GoOn, which starts a new game at begin, and before any call of DayOf.
        if (sittings.Begins.Length == 1)
            begin = sittings.NextAfter(begin);

        using var player = GoOn(saves, isGreedy, args.Contains("--eager"));
        player.PlayInSittings(sittings, Finder.All<Habit>());
        var finished = new SortedDictionary<int, int>();
        var tasks = new SortedDictionary<int, int>();
        var asked = new HashSet<int>();
        // Enters each day that has a sitting with 0, so that a day without a finished task shows
        // up below. TryAdd leaves a count that is already there.
        player.SittingBegins = () => tasks.TryAdd(DayOf(player), 0);
        // The report below reads this variable only when it is called, so it has to be declared
        // before the journey that fills it.
        Journey journey = null!;
        journey = new Journey(player, Finder.All<TaskStep>())
        {
            Report = line =>
            {
                // A task covers all days from its beginning to its end: begun on day 3 and
                // finished on day 5, it marks 3, 4 and 5 as asked.
                for (int day = DayOf(journey.Began); day <= DayOf(player); day++)
                    asked.Add(day);

                Console.WriteLine($"{When(player)}   {line}");
                CountFinished(finished, player);
                // Tasks alone are counted here, while finished also gets the levels.
                CountFinished(tasks, player);
            },
        };
        if (isGreedy)
            Console.WriteLine("The cafe stays open between the sittings. Forty minutes of each such time are played.");

        Console.WriteLine(" day played");

        // Starts at the level of the loaded shop, so a resumed run plays only what is missing, and
        // nothing if the goal is already reached.
        for (int level = ShopUnlock.Level; level < goal;)
        {
            journey.PlayTo(++level);
            Console.WriteLine($"{When(player)} level {level}: {Purse}");
            Console.WriteLine($"{When(player)}   {player.Diary!.Close()}");
            CountFinished(finished, player);
            if (saves != null)
                Keep(player, Path.Combine(saves, $"{level:00}"));
        }

        if (Array.Find(args, arg => arg.StartsWith(DaysOption, StringComparison.Ordinal)) is { } days)
            GoOnAtTop(player, journey, int.Parse(days[DaysOption.Length..], CultureInfo.InvariantCulture), saves);

        PrintFinished(finished);
        // Tells of days with a sitting only, as others have no entry in tasks.
        string idle = string.Join(' ', tasks.Keys.Where(day => tasks[day] == 0));
        Console.WriteLine($"Days without a finished task: {(idle.Length > 0 ? idle : "none")}.");
        int[] quiet = [.. tasks.Keys.Where(day => !asked.Contains(day))];
        Console.WriteLine($"Days on which nobody asked for anything: {quiet.Length} of {tasks.Count}. {string.Join(' ', quiet)}");
        Console.WriteLine($"{journey.DoneBefore} of {journey.Paid} tasks were done when they came, {journey.MostInARow} in a row at most.");
    }

    /// <summary>Plays on with a shop of the last level, and tells each month what came and went of each money.</summary>
    private static void GoOnAtTop(JourneyPlayer player, Journey journey, int days, string? saves)
    {
        var moneys = new MoneyDiary();
        moneys.Follow(player.World);
        // Added to the handler that PlayOn has set, which must go on entering the days. The world
        // is followed anew at each sitting, since the player's world may be another one by then.
        player.SittingBegins += () => moneys.Follow(player.World);
        for (int played = 0; played < days;)
        {
            // The last page is shorter if need be: 365 days make twelve pages of 30 and one of 5.
            int page = Math.Min(DaysOfPage, days - played);
            played += page;
            journey.PlayUntil(player.World.Time.Date + TimeSpan.FromDays(page));
            Console.WriteLine($"{When(player)} {page} days later:{Environment.NewLine}{moneys.Close()}");
            Console.WriteLine($"{When(player)}   {player.Diary!.Close()}");
            if (saves != null)
                Keep(player, Path.Combine(saves, $"{ShopUnlock.Level:00}-{DayOf(player):000}"));
        }
    }

    /// <summary>Counts a task or a level for the day on which it is done. The first day is 1.</summary>
    private static void CountFinished(SortedDictionary<int, int> finished, JourneyPlayer player)
    {
        int day = DayOf(player);
        finished[day] = finished.GetValueOrDefault(day) + 1;
    }

    private static int DayOf(JourneyPlayer player) => DayOf(player.World.Time.Date);

    /// <summary>
    /// Cuts off the part of a day: 23 hours after begin is still day 1, 24 hours after is day 2. A
    /// day thus turns at begin's time of day, not at midnight.
    /// </summary>
    private static int DayOf(DateTimeOffset time) => (int)(time - begin).TotalDays + 1;

    /// <summary>Prints how many tasks and levels each day has finished, ten days a line. A 0 is a day without an end to anything.</summary>
    private static void PrintFinished(SortedDictionary<int, int> finished)
    {
        if (finished.Count == 0)
            return;

        Console.WriteLine("Tasks and levels finished on each day:");
        // The keys are sorted, so the first and the last span the range, and days missing between
        // them are printed as 0. Days 3 to 15 give two lines, 3 to 12 and 13 to 15.
        int first = finished.Keys.First();
        foreach (int[] days in Enumerable.Range(first, finished.Keys.Last() - first + 1).Chunk(10))
            Console.WriteLine($"{days[0],4} to {days[^1],3}: {string.Join(' ', days.Select(day => finished.GetValueOrDefault(day)))}");
    }

    private static Sittings SittingsIn(string[] args)
    {
        string? evening = Array.Find(args, arg => arg.StartsWith(EveningOption, StringComparison.Ordinal));
        if (evening == null)
            return Sittings.FourADay;

        double minutes = double.Parse(evening[EveningOption.Length..], CultureInfo.InvariantCulture);
        return Sittings.EachEvening(TimeSpan.FromMinutes(minutes));
    }

    /// <summary>Lets the player indulge in some habits in one of the journey's saves, and prints what each takes and brings.</summary>
    private static void TryHabits(string save, string[] names)
    {
        var (files, now, played) = Open(save);
        using var player = new JourneyPlayer(files, now, played) { IsGreedy = names.Contains("--greedy") };
        player.Settle();
        Console.WriteLine($"{When(player)} {Purse}");

        // Without names, or with --greedy alone, every habit is tried. They share one player, so
        // each starts with what the one before has left.
        foreach (var habit in Finder.All<Habit>()
            .Where(habit => names.All(name => name == "--greedy") || names.Contains(habit.GetType().Name)))
        {
            // The time printed below includes taking leave and settling, not just the habit
            // itself.
            var begun = player.Played;
            habit.Indulge(player);
            habit.TakeLeave(player);
            player.Settle();
            Console.WriteLine($"{habit.GetType().Name} took {(player.Played - begun).TotalSeconds:0} s: {Purse}");
        }
    }

    /// <summary>
    /// Reads the static proxies, and so tells of the game that is loaded now. Moneys of which there
    /// is none are left out, and the average needs at least one developed dish.
    /// </summary>
    private static string Purse => string.Join(", ", Enum.GetValues<MoneyType>()
        .Select(money => (Kind: money, Amount: ProxyCollection.bagProxy.GetMoney(money))).Where(money => money.Amount > 0)
        .Select(money => $"{money.Kind} {money.Amount}")) + $", all gold so far {Calculate.GetHistoryMoney()}, "
        + $"dishes at {ProxyCollection.bagProxy.data.ownedFoodMenu.datas.Where(dish => dish.isDeveloped).Average(dish => dish.level):0.0}";

    /// <summary>
    /// Game days since begin, with their fraction, then hours played. This counts from 0 and DayOf
    /// from 1, so 2.5 here lies in day 3.
    /// </summary>
    private static string When(JourneyPlayer player) => string.Create(CultureInfo.InvariantCulture,
        $"{(player.World.Time.Date - begin).TotalDays,4:0.0} {player.Played.TotalHours,5:0.00}h");

    /// <summary>A player with the last save in a folder, or with a new one.</summary>
    private static JourneyPlayer GoOn(string? saves, bool isGreedy, bool isEager)
    {
        // Takes the folder whose name sorts last, which is why Keep gets level and day padded with
        // zeros: 09 comes before 10. No folder, or an empty one, gives null and a new game.
        string? last = Directory.Exists(saves) ? Directory.GetDirectories(saves).Max() : null;
        var (files, now, played) = last == null ? (new MemoryPlayerFiles(), begin, default) : Open(last);
        return new JourneyPlayer(files, now, played) { IsGreedy = isGreedy, IsEager = isEager };
    }

    /// <summary>Reads a save that an earlier run has kept.</summary>
    public static (MemoryPlayerFiles Files, DateTimeOffset Now, TimeSpan Played) Open(string save)
    {
        var files = new MemoryPlayerFiles();
        foreach (string path in Directory.GetFiles(save, "*", SearchOption.AllDirectories))
        {
            files.Write(Path.GetRelativePath(save, path), File.ReadAllBytes(path));
        }

        string[] bookmark = files.ReadText(Bookmark)!.Split(' ');
        // The bookmark belongs to the test and not to the game, so the player's files must not
        // contain it.
        files.Delete(Bookmark);
        return (files, DateTimeOffset.Parse(bookmark[0], CultureInfo.InvariantCulture),
            TimeSpan.Parse(bookmark[1], CultureInfo.InvariantCulture));
    }

    private static void Keep(JourneyPlayer player, string folder)
    {
        var files = player.World.Platform.Files;
        foreach (string file in files.List())
        {
            string path = Path.Combine(folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, files.Read(file)!);
        }

        // Neither value has a space in this form, so Open can split them at the one between. The O
        // format keeps offset and fractions of a second.
        File.WriteAllText(Path.Combine(folder, Bookmark), $"{player.World.Time.Date:O} {player.Played}");
    }
}
