/*
 * Replays the stored days of the hall and turns the results into a Markdown table. Write puts the
 * table on a page below its explanations, while Print sends the same rows to the console. Both go
 * through TableOf, which picks the days from the sheet, gathers the counter's guests for them and
 * hands each pair to Row. Row reads the day's stored plan and lets several kinds of player play it
 * with the waiting times it holds. Nothing is settled here, so the table shows a changed day only
 * once its board and visitors have been written.
 */
using System.Globalization;
using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Plays the days of the sheet as they stand, and writes a table of them: what each is about, who comes, and how often it is won.
/// </summary>
internal sealed class DayTable(Content content)
{
    private const string Page = "../docs/hall-days.md";
    private const int Days = 100;
    /// <summary>
    /// Played anew by each kind of player. With 100, one game is one per cent.
    /// </summary>
    private const int Games = 100;

    // Other games than those by which the days were settled.
    private const int FirstGame = 3000;

    private static readonly int[] cups = [1, 2, 3, 4];

    /// <summary>
    /// Reading the sheet throws if a day uses a piece that no day has introduced, so that ends the
    /// run before any game is played.
    /// </summary>
    private readonly DaySheet sheet = new();

    /// <summary>
    /// All rows are finished before the page is written, so a day that fails to play leaves the old
    /// page as it was.
    /// </summary>
    public void Write()
    {
        content.WriteText(Page, [
            "# The hall's days",
            $"Written by `tools/Levels table`, which plays each day {Games} times. Where it comes from: `tools/Levels/HallSheet/days.md`.",
            "",
            "![The days as they were and as they are: games won, orders, and the last visitor's share](look/hall-days.svg)",
            "",
            "- **Orders** are the levels that the visitors at the board want, one after the other. They grow, and round days have "
                + "a visitor more where the board leaves room for one.",
            "- **Last** is the share of the day's steps that the last visitor waits, in per cent, and how many steps an ordinary game "
                + "goes on after the last use of the idea.",
            "- **Guests** are those who may come to the counter by then. As many order as come to the board.",
            "- **Cups** are small, medium, large and very large ones, in per cent of the orders.",
            "- **Prepared** is the share of these orders whose kind of drink the board has asked for, too.",
            "- **Steps** are those that each visitor's drink takes in an ordinary game played with care, and those that the visitor waits. "
                + "From day 2 on one of these is Kitty's, the cat that everybody has from the start. "
                + "**Ahead** are those that they take of who prepares the next drink with the steps to spare.",
            "- **Ready** is how often a later visitor finds the order ready, in per cent: in games played with care, and in those of who "
                + "prepares the next drink.",
            "- **Planned** are the games won by who prepares the next drink, and follows the idea where that helps, in per cent; **care** "
                + "those of who only thinks a few moves ahead, **tips** of who knows the tips, and **haste** of who looks one move ahead.",
            "",
            "Days 101 to 330 take up these boards, and each ten of them have something more in common that falls there: "
                + "`tools/Levels/HallSheet/later.md`.",
            "",
            .. TableOf(1, Days),
        ]);
    }

    /// <summary>Prints how some days play, and changes no file.</summary>
    public void Print(int first, int last)
    {
        foreach (string line in TableOf(first, last))
            Console.WriteLine(line);
    }

    private IEnumerable<string> TableOf(int first, int last)
    {
        Log.Level = LogLevel.Error;
        // Days without a row of their own in the sheet are left out, even within the range.
        var ideas = sheet.All.Where(row => row.Day >= first && row.Day <= last).ToList();
        List<List<CounterGuest>> guests;
        // The inner ToList collects the guests while the counter is still open, as it is disposed
        // before the rows are made.
        using (var counter = new CounterPlans())
            guests = ideas.ConvertAll(idea => counter.Of(idea.Day, VisitorsOn(idea.Day)).SelectMany(plan => plan).ToList());
        return
        [
            "| Day | Idea | New | Orders | Last | Guests | Cups | Prepared | Steps | Ahead | Ready | Planned | Care | Tips | Haste |",
            "|---|---|---|---|---|---|---|---|---|---|---|---|---|---|---|",
            .. ideas.Zip(guests, Row),
        ];
    }

    /// <summary>The steps that the last visitor waits in an ordinary game after the last use of the idea.</summary>
    private static int IdleSteps(List<List<Served>> games, int visitors)
    {
        // Only games that came to the last visitor's drink count. The middle one is taken, the
        // upper of two: 3, 5, 8 and 9 give 8.
        int[] idle = [.. games.Where(game => game.Count == visitors).Select(game => game[^1].SinceIdea).Order()];
        return idle.Length == 0 ? 0 : idle[idle.Length / 2];
    }

    private int VisitorsOn(int day) => content.Read($"Config/Level/Visitor/{day}").Count;

    private static string Percent(double share) => (100 * share).ToString("F0", CultureInfo.InvariantCulture);

    private string Row(DayIdea idea, List<CounterGuest> guests)
    {
        int day = idea.Day;
        var plan = DayPlan.Read(content, day);
        var trial = new HexTrial(plan.Board, day);
        var served = trial.Serve(plan.Wishes, Games, Hand.Thoughtful, FirstGame, plan.Waiting);
        var careful = served.ConvertAll(game => game.ConvertAll(drink => drink.Steps));
        // The better of two players stands for planning ahead, chosen for the whole day and not
        // game by game. Ahead, the second figure of Ready, and Planned all come from that one's
        // games.
        var ahead = new[] { Hand.Farsighted, Hand.Following }.Select(Play).MaxBy(plan.ShareWon)!;

        string sizes = string.Join(", ", cups.Select(cup => Percent(Share(guest => guest.Cup == cup))));
        // Only the materials are compared, so an order counts even if its level differs from the
        // board's.
        double prepared = Share(guest => Array.Exists(plan.Wishes, wish => wish.Drink == guest.Kind));
        // The cells must keep the order of the header in TableOf. For Last, waits of 10, 12 and 18
        // steps give 18 of 40, or 45 per cent.
        string[] cells =
        [
            $"{day}", idea.Idea, idea.NewName.Split(':')[0], string.Join('-', plan.Wishes.Select(wish => wish.Level)),
            $"{Percent((double)plan.Waiting[^1] / plan.Waiting.Sum())}, {IdleSteps(served, plan.Wishes.Length)}",
            $"{guests.DistinctBy(guest => guest.Role).Count()}", sizes, Percent(prepared),
            string.Join(", ", plan.Needed(careful).Zip(plan.Waiting, (taken, has) => $"{taken} of {has}")),
            string.Join(", ", plan.Needed(ahead)), $"{Percent(DayPlan.ShareReady(careful))}, {Percent(DayPlan.ShareReady(ahead))}",
            Percent(plan.ShareWon(ahead)), Percent(plan.ShareWon(careful)), Won(Hand.Patient),
            Won(Hand.Quick),
        ];
        return $"| {string.Join(" | ", cells)} |";

        // Without the cast, whole-number division would make each share below one 0.
        double Share(Predicate<CounterGuest> suits) => (double)guests.Count(guest => suits(guest)) / guests.Count;

        string Won(Hand hand) => Percent(plan.ShareWon(Play(hand)));

        // Each player starts from the same game number, so that the columns can be compared.
        List<List<int>> Play(Hand hand) => trial.Play(plan.Wishes, Games, hand, FirstGame, plan.Waiting);
    }
}
