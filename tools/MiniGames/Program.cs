/*
 * Finds the commands by reflection, runs the one whose name equals the first argument, passing on
 * the remaining arguments, and returns its exit code; without a match it lists the commands on the
 * error stream and returns 1.
 */
using System.Globalization;
using Economy;

namespace MiniGames.Tools;

/// <summary>Generates the levels of the mini-games and proves that they can be won.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        // Interpolated and parsed numbers follow the current culture; the generated files need a
        // decimal point on any machine.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var commands = typeof(Program).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ToolCommand)) && !type.IsAbstract)
            .Select(type => (ToolCommand)Activator.CreateInstance(type)!).OrderBy(command => command.Name).ToList();
        if (commands.Find(command => command.Name == args.FirstOrDefault()) is { } chosen)
        {
            return chosen.Run(new Content(Content.Find()), args[1..]);
        }

        Console.Error.WriteLine("usage: MiniGames COMMAND");
        commands.ForEach(command => Console.Error.WriteLine($"  {command.Name,-14}{command.Summary}"));
        return 1;
    }
}
