using System.Globalization;
using Economy;

namespace Levels;

/// <summary>
/// Makes the boards of all levels. "boards" makes those of the level map from the master sheet and settles what each asks; "try" shows some
/// rows of the sheet to their designer, "taps" what their special pieces clear, "choices" how much is left to luck, "corners" which cells
/// lost games leave, "measure" what all come to, and "saves" what they ask of real players; "stalls" settles how strong the rivals of the
/// stall tower are; "hall" makes those of the hall, with their visitors, and "days" settles what these want and how long they wait,
/// "patience" only the latter. "play" lets a designer play a day in the console. "table" writes down how the days play, "guests" prints who
/// comes, and "stories" when stories are told. "matches" plays the boards for the rivals of the ranked match. "bills" and "places" show
/// what play is worth. "shortages" finds the days on which too little of a material may be left. "rise" settles what the visitors of
/// finished days want, and "orders" does so on boards that stay as they are.
/// </summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var content = new Content(Content.Find());
        switch (args.FirstOrDefault())
        {
            case "boards":
                return new Boards(content, MasterSheet.Load()).Write([.. args.Skip(1).SelectMany(Range)]) ? 0 : 1;
            case "try":
                new Preview(MasterSheet.Load()).Show(Number(1), Number(2), args.ElementAtOrDefault(3) ?? "artifacts/boards.png");
                break;
            case "picture":
                BoardSheet.Draw([.. MapBoards.ReadAll(Number(1), Number(2))], args.ElementAtOrDefault(3) ?? "artifacts/boards.png");
                break;
            case "taps":
                new Taps(MasterSheet.Load()).Show(Number(1), Number(2));
                break;
            case "outlines":
                foreach (var (row, outline) in new SheetCheck(MasterSheet.Load()).SuggestOutlines())
                    Console.WriteLine($"{row.Level} outline={outline}");

                break;
            case "measure" when args.Length > 1:
                new Measures(content).Print(Number(1), Number(2));
                break;
            case "measure":
                new Measures(content).Print();
                break;
            case "corners":
                new Corners(content).Print([.. args.Skip(1).SelectMany(Range)]);
                break;
            case "choices":
                new Choices(content).Print(Number(1), Number(2));
                break;
            case "saves":
                new SavedWishes(content).Print(args[1]);
                break;
            case "guild":
                return new GuildBoards(content, MasterSheet.Load()).Write() ? 0 : 1;
            case "stalls":
                new Stalls(content).Write();
                break;
            case "hall" when args.Length == 1:
                new Hall(content).Write();
                break;
            case "hall":
                new HallDays(content).Write(Number(1), Number(2));
                break;
            case "days":
                new Days(content, keepsDrinks: false).Write(args[1..]);
                break;
            case "patience":
                new Days(content, keepsDrinks: true).Write(args[1..]);
                break;
            case "rise":
                new DayRise(content, keepsBoards: false).Write(Number(1), Number(2));
                break;
            case "orders":
                new DayRise(content, keepsBoards: true).Write(Number(1), Number(2));
                break;
            case "bills":
                new Bills(content).Write(Number(1), Number(2));
                break;
            case "shortages":
                new Shortages(content).Print(Number(1), Number(2));
                break;
            case "play":
                new ByHand(content).Play(Number(1), Number(2), args.Skip(3));
                break;
            case "table" when args.Length > 1:
                new DayTable(content).Print(Number(1), Number(2));
                break;
            case "table":
                new DayTable(content).Write();
                break;
            case "guests":
                new Guests(content).Write(Number(1), Number(2));
                break;
            case "stories":
                new StoryYear().Write();
                break;
            case "matches":
                new Matches(content).Write();
                break;
            case "places":
                new Matches(content).Prove();
                break;
            default:
                Console.Error.WriteLine("usage: Levels boards [LEVEL | FROM-TO ...] | try FROM TO [PNG] | picture FROM TO [PNG] | "
                    + "taps FROM TO | outlines | measure [FROM TO] | corners [LEVEL | FROM-TO ...] | choices FROM TO | saves FOLDER | "
                    + "guild | stalls | hall | days | patience | rise | orders | play DAY GAME [MOVE ...] | table | guests | stories | "
                    + "bills | shortages | matches | places");
                return 1;
        }

        return 0;

        // "7" or "11-20"
        static IEnumerable<int> Range(string text) =>
            text.Split('-').Select(int.Parse).ToList() is var ends ? Enumerable.Range(ends[0], ends[^1] - ends[0] + 1) : [];

        int Number(int place) => int.Parse(args[place], CultureInfo.InvariantCulture);
    }
}
