using Editors;
using Engine;

namespace Game.Tools.Tests;

/// <summary>The scene of the editors with a folder of its own, and somebody who taps and types there.</summary>
internal sealed class EditorStage : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("editors").FullName;
    private readonly FormStage forms = new(GameContent.Index);

    public EditorStage()
    {
        ToolSettings.Current = new ToolSettings { TablesFolder = folder };
        World.Scenes.LoadNow("ToolScene");
        World.Advance(0.2);
    }

    public World World => forms.World;

    public IReadOnlyList<string> Messages => [.. World.FindAll<TipDialog>().Select(box => box.tip.Text)];

    public string Tables => Path.Combine(folder, "data");

    public string FileOf(string table) => Path.Combine(Tables, table);

    public void Write(string table, string text)
    {
        Directory.CreateDirectory(Tables);
        File.WriteAllText(FileOf(table), text);
    }

    /// <summary>The last object of that name or path, as the last dialog lies on top.</summary>
    public SceneObject Last(string path)
    {
        string[] names = path.Split('/');
        var found = World.FindAll<CDialog>().Select(dialog => dialog.Object.FindDeep(names[0])).LastOrDefault(o => o?.Active == true)
            ?? World.Find("menu")!.FindDeep(names[0])!;
        return names.Length == 1 ? found : found.Find(string.Join('/', names[1..]))!;
    }

    /// <summary>Taps a control and waits until the next tap can't be taken for the second half of a double one.</summary>
    public void Tap(string path)
    {
        forms.Tap(Last(path));
        World.Advance(0.6);
    }

    /// <summary>Replaces the text of a field and leaves it.</summary>
    public void Type(string path, string text)
    {
        Tap(path);
        World.Input.Add(new InputEvent.KeyDown(Key.Control));
        World.Input.Add(new InputEvent.KeyDown(Key.A));
        World.Input.Add(new InputEvent.KeyUp(Key.Control));
        World.Input.Add(new InputEvent.KeyDown(Key.Delete));
        World.Input.Add(new InputEvent.Text(text));
        World.Tick();
        World.Pointer.Select(null);
        World.Tick();
    }

    /// <summary>Opens a list and takes the option of that place, which must be in sight.</summary>
    public void Choose(string path, int option)
    {
        Tap(path);
        var rows = World.FindAll<ListRow>();
        forms.Tap(rows.Single(row => row.Index == option).Object);
        World.Advance(0.1);
    }

    public string Shown(string path) => Last(path).Get<InputField>()!.Text;

    public void PressKey(Key key)
    {
        World.Input.Add(new InputEvent.KeyDown(key));
        World.Tick();
    }

    public void Dispose()
    {
        forms.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
