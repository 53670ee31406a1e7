using System.Reflection;
using Engine;

namespace Modules;

/// <summary>
/// Registers a game with the shared code, which has no reference to it. The assembly Game.X has one class Modules.XModule; all such
/// assemblies in the program's folder are loaded.
/// </summary>
public abstract class GameModule
{
    private static readonly Lazy<GameModule[]> found = new(Discover);

    public static IReadOnlyList<GameModule> All => found.Value;

    /// <summary>Makes the scripts and commands of the shared code and of all games available to content files.</summary>
    public static void LoadAll() => _ = found.Value;

    /// <summary>Runs once for a world, before any scene starts: the place to fill <see cref="KVX.Rule.SceneNews"/>.</summary>
    /// <remarks>No player is logged in yet, so it registers answers and reads no saves.</remarks>
    public virtual void Start()
    {
    }

    private static GameModule[] Discover()
    {
        const string Prefix = "Game.";
        TypeNames.Add(typeof(GameModule).Assembly);
        var modules = new List<GameModule>();

        // The endings are compared here: a pattern with two dots finds nothing in Wine.
        var libraries = Directory.GetFiles(AppContext.BaseDirectory).Where(file => Path.GetExtension(file) == ".dll");
        foreach (string name in libraries.Select(Path.GetFileNameWithoutExtension).OfType<string>().Order(StringComparer.Ordinal))
        {
            if (!name.StartsWith(Prefix, StringComparison.Ordinal))
                continue;
            if (Assembly.Load(name).GetType($"{nameof(Modules)}.{name[Prefix.Length..]}Module") is not { } type)
                continue;

            TypeNames.Add(type.Assembly);
            modules.Add((GameModule)Activator.CreateInstance(type)!);
        }

        return [.. modules];
    }
}
