using Engine;
using QVFW;

namespace Gallery;

/// <summary>
/// What a form shows when nobody plays. The file NAME.samples.json beside its template holds a message for each sample: the command
/// that opens the form, its type, and its body, a text or a record. All may be left out.
/// </summary>
internal static class Samples
{
    private const string Ending = ".samples";
    private const int ShopLevel = 30;

    public static IEnumerable<string> FormsOf(World world) =>
        world.Content.All(ContentKind.Text).Where(file => file.EndsWith(Ending, StringComparison.Ordinal)).Select(file => file[..^Ending.Length]);

    public static IReadOnlyList<string> NamesOf(World world, string template) => [.. Read(world, template).Keys];

    /// <summary>Somebody who has come far enough to see most things.</summary>
    /// <summary>Guides would cover what is looked at.</summary>
    public static void SwitchGuidesOff()
    {
        Facade.GetInstance().SendDisposableCommand<Gloabal.StartupCommand>();
        SysConfig.GuideOn = false;
    }

    public static bool BeginGuide(string name)
    {
        if (!Enum.TryParse(name, out Gloabal.GuideType guide)) return false;
        Davo3VScene.Davo3V4GuideCommand.StartGuide(guide);
        return true;
    }

    public static void MakePlayer(int shopLevel = ShopLevel)
    {
        Facade.GetInstance().SendDisposableCommand<Gloabal.StartupCommand>();
        ProxyCollection.LoadPreset();
        ProxyCollection.Load();
        ProxyCollection.unlockProxy.InitUnlock();
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = shopLevel;
    }

    /// <summary>Opens a form as the game does.</summary>
    /// <param name="sample">The name of the sample; the first one when it is empty.</param>
    public static bool Open(World world, string template, string sample = "")
    {
        var samples = Read(world, template);
        var name = sample.Length > 0 ? sample : samples.Keys.FirstOrDefault("");
        var message = samples.GetValueOrDefault(name) ?? new Message();
        if (sample.Length > 0 && !samples.ContainsKey(sample) || TypeNames.Find(message.command) is not { } command) return false;
        var text = ObjectJson.Write(message.body);
        object? body = ObjectJson.Read(text, TypeNames.Find(message.record) ?? typeof(string));
        var type = message.type.Length > 0 ? message.type : template[(template.LastIndexOf('/') + 1)..];
        ((ICommand)Activator.CreateInstance(command)!).Execute(new LogicCommand(message.command, body, type));
        return true;
    }

    private static Dictionary<string, Message> Read(World world, string template) =>
        world.Content.ReadText(template + Ending) is { } text ? ObjectJson.Read<Dictionary<string, Message>>(text)! : [];

    private sealed class Message
    {
        public string command { get; set; } = "Dialog3D.ShowDialogCommand";

        public string type { get; set; } = "";

        public string record { get; set; } = "";

        public JsonTree? body { get; set; }
    }
}
