using Engine;

namespace Desktop;

/// <summary>Reads dialogs and their pictures while the game has time, so that none makes the player wait when it opens.</summary>
public sealed class ReadAhead(World world)
{
    private static readonly string[] shared = ["dialog/", "prefabs/"];

    private readonly HashSet<string> done = [];
    private readonly Queue<string> waiting = new();
    private string scene = "";

    /// <summary>Reads the next one. False when there is nothing left for the scene that is played.</summary>
    public bool Step()
    {
        if (world.Scenes.Active.Name is var now && now != scene)
        {
            scene = now;
            Plan([.. shared, ContentIndex.Normalize(scene) + "/"]);
        }
        if (!waiting.TryDequeue(out var path)) return false;
        if (world.Templates.Get(path) is not { } template) return true;
        Rehearse(template);
        foreach (var timeline in template.GetAllBelow<Timeline>().Where(timeline => timeline.Source.Length > 0)) world.Motions.Get(timeline.Source);
        string[] pictures = [.. template.GetAllBelow<Image>().Select(image => image.Source).Where(source => source.Length > 0 && done.Add(source))];
        if (pictures.Length > 0) Task.Run(() => Array.ForEach(pictures, picture => world.Pictures.Find(picture)));
        return true;
    }

    /// <summary>The first copy of all takes longest. This one never wakes, so that nobody hears of it.</summary>
    private void Rehearse(SceneObject template)
    {
        var aside = new SceneObject("aside", null, world) { ActiveSelf = false };
        template.Clone(aside);
        aside.DestroyNow();
    }

    private void Plan(string[] folders)
    {
        waiting.Clear();
        foreach (var path in world.Templates.All.Select(ContentIndex.Normalize))
        {
            if (folders.Any(folder => path.StartsWith(folder, StringComparison.Ordinal)) && done.Add(path)) waiting.Enqueue(path);
        }
    }
}
