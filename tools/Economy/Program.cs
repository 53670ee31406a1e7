using System.Globalization;

namespace Economy;

/// <summary>
/// Reckons the game's growth. "curves" writes the tables that follow a curve, "levels" those of the boards, "pace" prices the shop's
/// levels by what a player earns, and "play" tells how long a player takes from level to level.
/// </summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var content = new Content(Content.Find());
        switch (args.FirstOrDefault() ?? "play")
        {
            case "curves": Curves.Write(content); break;
            case "levels": LevelMaps.Write(content); Matches.Write(content); break;
            case "pace": Pace.Write(content); break;
            case "play": Report.Print(content, args.Length > 1 ? int.Parse(args[1]) : 120); break;
            default: Console.Error.WriteLine("usage: Economy [curves | levels | pace | play [days]]"); return 1;
        }
        return 0;
    }
}
