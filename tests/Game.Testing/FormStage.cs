using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Modules;

namespace Game.Testing;

/// <summary>A game with the real canvas and a few small forms and scenes, and what a player does to them.</summary>
public sealed class FormStage : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("forms").FullName;

    /// <summary>A game with all of its content.</summary>
    public FormStage(ContentIndex content)
    {
        GameModule.LoadAll();
        World = new World(content, Clock) { Strict = true };
    }

    /// <summary>The same on a machine that reaches a server.</summary>
    public FormStage(ContentIndex content, HttpMessageHandler network)
    {
        GameModule.LoadAll();
        var files = new MemoryPlayerFiles();
        var device = new Device(files, () => (long)(Clock.Elapsed * 1000));
        World = new World(content, Clock)
        {
            Strict = true,
            Platform = new(files, device) { Workers = new WorkerPool(run => run()), Network = network }
        };
    }

    /// <summary>A game with only these files, which may name the scripts of the test that calls.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public FormStage(params (string Name, string Text)[] files)
    {
        GameModule.LoadAll();
        TypeNames.Add(Assembly.GetCallingAssembly());
        Write("QVFWCanvas.xml", File.ReadAllText(GameContent.Index.Find("QVFWCanvas", ContentKind.Template)!));

        foreach (var (name, text) in files)
        {
            Write(name, text);
        }

        World = new World(new ContentIndex(folder), Clock) { Strict = true };
    }

    public ManualClock Clock { get; } = new();

    public World World { get; }

    public static string Table(params (string Key, string Value)[] entries) =>
        $$"""{"ConfigInfo": [{{string.Join(",", entries.Select(e => $$"""{"Key": "{{e.Key}}", "Value": "{{e.Value}}"}"""))}}]}""";

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    public void Tap(SceneObject target)
    {
        var at = World.DrawOrder.CenterOnScreen(target)!.Value;
        Tap(at.X, at.Y);
    }

    public void Tap(float x, float y)
    {
        World.Input.Press(x, y);
        World.Tick();
        World.Input.Release(x, y);
        World.Tick();
    }

    public void PressBack()
    {
        World.Input.Add(new InputEvent.KeyDown(Key.Escape));
        World.Tick();
    }

    private void Write(string name, string text)
    {
        string file = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
