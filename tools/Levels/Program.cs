using System.Globalization;
using Economy;

namespace Levels;

/// <summary>
/// Draws the boards of all levels. "boards" makes those of the level map and plays them, so that each can be won in the moves that it
/// gives; "tune" does so too, but keeps each board that fits its level; "stalls" settles how strong the rivals of the stall tower are;
/// "hall" makes those of the hall, with their visitors, and "days" settles what these want and how long they wait,
/// "patience" only the latter. "table" writes down how the days play, and "guests" prints who comes. "matches" plays the boards for the
/// rivals of the ranked match. "bills" and "places" show what play is worth.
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
                new Boards(content, drawsAll: true).Write();
                break;
            case "tune":
                new Boards(content, drawsAll: false).Write();
                break;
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
                new Days(content, keepsBoards: false).Write(args[1..]);
                break;
            case "patience":
                new Days(content, keepsBoards: true).Write(args[1..]);
                break;
            case "bills":
                new Bills(content).Write(Number(1), Number(2));
                break;
            case "table":
                new DayTable(content).Write();
                break;
            case "guests":
                new Guests(content).Write(Number(1), Number(2));
                break;
            case "matches":
                new Matches(content).Write();
                break;
            case "places":
                new Matches(content).Prove();
                break;
            default:
                Console.Error.WriteLine(
                    "usage: Levels boards | tune | stalls | hall | days | patience | table | guests | bills | matches | places");
                return 1;
        }

        return 0;

        int Number(int place) => int.Parse(args[place], CultureInfo.InvariantCulture);
    }
}
