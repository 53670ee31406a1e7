using Engine;
using Gloabal;

namespace Desktop;

/// <summary>
/// Watches whether the game comes up. Where a file of its content is missing or broken, the window could stay without a way in, and without
/// a table the game might take for nothing what the player owns. So the start then ends, with a reason.
/// </summary>
internal sealed class StartWatch
{
    /// <summary>The first buttons come within a second, on a slow machine within as many ticks.</summary>
    private const int MostTicks = 5 * World.TicksPerSecond;

    /// <summary>Who reads these takes an absent file for an empty one. The town would have no people, and nobody could log in.</summary>
    private static readonly string[] needed = ["Config/Net", "Config/SysConfig", "Server/Town", "Server/RobotNames", "Server/Guilds"];

    private readonly World world;
    private readonly Lock gate = new();
    private string? first;
    private string? table;
    private int ticks;

    public StartWatch(World world)
    {
        this.world = world;
        if (Array.Find(needed, path => world.Content.Find(path, ContentKind.Text) == null) is { } absent)
            table = $"{absent}.json";

        world.Content.ProblemFound += Note;
        world.Failed += Note;
        world.Ticked += Step;
    }

    /// <summary>Why the game can't begin; null when it has.</summary>
    public string? Fault { get; private set; }

    private void Step()
    {
        lock (gate)
            Fault = table ?? (++ticks == MostTicks ? first ?? "LoginScene" : null);

        if (Fault != null)
            world.Quit();
        else if (!world.FindAll<Button>().Exists(button => button.Object.Active))
            return;
        else
            world.FindAny<FileTrouble>()?.WatchContent();

        world.Content.ProblemFound -= Note;
        world.Failed -= Note;
        world.Ticked -= Step;
    }

    /// <summary>Pictures, models and sounds have a stand-in. Any thread may read them.</summary>
    private void Note(ContentProblem problem)
    {
        lock (gate)
        {
            first ??= problem.ToString();
            if (problem.File.EndsWith(".json", StringComparison.OrdinalIgnoreCase))
                table ??= problem.ToString();
        }
    }

    private void Note(string where, Exception? failure)
    {
        lock (gate)
            first ??= failure?.Message ?? where;
    }
}
