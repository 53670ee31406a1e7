using Engine;
using Gloabal;
using Modules;
using QVFW;

namespace Desktop;

/// <summary>Reads dialogs and their pictures while the game has time, so that none makes the player wait when it opens.</summary>
public sealed class ReadAhead(World world)
{
    private const int PicturesInStep = 15;

    /// <summary>The scenes of the older generation, which has dialogs of its own.</summary>
    private static readonly string[] hall = ["HallStartScene", "ZodiziHouseScene", "GameScene"];
    private static readonly string[] shared = ["dialog/", "prefabs/common/", "prefabs/davo3v/", "prefabs/yard4/"];

    /// <summary>The match-3 board, which also opens over the cafe, and the pictures that it chooses only then.</summary>
    private static readonly string[] board = ["3d/camera2", "3d/board/"];
    private static readonly string[] boardPictures = ["match/", "levelscene/textures/playlevel/", "cooking/cookingimg/侧面/"];

    /// <summary>
    /// What forms and the claw machine choose only when they open, many at once. The goods shop is a tap away from the cafe, so its goods
    /// come first.
    /// </summary>
    private static readonly string[] chosenLate =
    [
        "goods/", "furniture/", "cat/sitting/", "dish/", "people/guest/", "sprites/rolehead/", "davo3v/textures/", "money/", "icon/",
        "badge/", "dialog/textures/", "gloabal/textures/salebg/", "cloth/", "yard/food/", "yard/snack/", "claw/", "doll/",
        "hub/", "restock/", "shop/",
    ];

    /// <summary>What the cafe shows as soon as it opens. It is read while the loading screen waits.</summary>
    private static readonly string[] neededFirst =
        ["davo3v/textures/furniture/", "davo3v/textures/shop/", "davo3v/textures/task/waiter/", "hub/sticker/", "icon/", "yard/label"];

    /// <summary>The pictures of the first two scenes: the title and the login.</summary>
    private static readonly string[] first = ["scene/loading", "scene/login/"];

    private static IEnumerable<string> PeopleOfOtherShops => IHub.Instance.PeopleOfOtherShops.Select(ContentIndex.Normalize);

    private readonly HashSet<string> done = [];
    private readonly Queue<string> waiting = new();
    private Queue<string> pictures = new();
    private string scene = "";

    /// <summary>Pictures are read on another thread; done when it has caught up.</summary>
    public Task Reading { get; private set; } = Task.Run(PhysicsWorld.Rehearse);

    /// <summary>Needs no world and no window.</summary>
    public static void ReadFirstPictures(ContentIndex content)
    {
        foreach (string name in content.Pictures.Names.Where(name => IsIn(name, first)))
            content.Pictures.Find(name);
    }

    /// <summary>Reads the next one. False when there is nothing left for the scene that is played.</summary>
    public bool Step()
    {
        if (world.Scenes.Active.Name is var now && now != scene)
        {
            scene = now;
            string own = ContentIndex.Normalize(scene) + "/";
            bool isMatch = Match3.Scenes.Contains(scene);

            // Forms let go of their pictures with the scene.
            string[] late = isMatch ? [.. boardPictures, .. chosenLate] : [.. chosenLate, .. boardPictures];
            pictures = new Queue<string>(InOrder(world.Pictures.Names, late).Where(name => !world.Pictures.IsRead(name)));
            if (scene == SceneManager.LoadingScene)
                Read([.. world.Pictures.Names.Where(name => IsIn(name, neededFirst) && !world.Pictures.IsRead(name))]);

            string[] folders = hall.Contains(scene) ? [own, "prefabs/"]
                : isMatch ? [own, .. board, .. shared]
                : [own, .. shared, .. board];

            // Whoever is sent to another shop finds its people there at once, while a dialog grows in a few pictures.
            var people = scene == ProConst.GameScene.SCENE_YARD ? PeopleOfOtherShops : [];
            Plan([.. people, .. InOrder(world.Templates.All.Select(ContentIndex.Normalize), folders)]);
        }

        // The other thread reads pictures while dialogs are prepared here, as the player may soon open a page of dishes or cats.
        Read([.. Enumerable.Range(0, Math.Min(PicturesInStep, pictures.Count)).Select(_ => pictures.Dequeue())]);
        if (!waiting.TryDequeue(out string? path))
            return pictures.Count > 0;

        done.Add(path);
        if (world.Templates.Get(path) is { } template)
            Prepare(template);

        return true;
    }

    private void Prepare(SceneObject template)
    {
        Rehearse(template);
        world.Templates.ReadMotions(template);
        var sources = template.GetAllBelow<PictureVisual>().Select(visual => visual.Source);
        Read([.. sources.Where(source => source.Length > 0 && done.Add(source))]);
    }

    private void Read(string[] names)
    {
        if (names.Length > 0)
            Reading = Reading.ContinueWith(_ => Array.ForEach(names, name => world.Pictures.Find(name)), TaskScheduler.Default);
    }

    /// <summary>Makes the first copy, which takes longest. It stays switched off, so that none of its scripts run.</summary>
    private void Rehearse(SceneObject template)
    {
        var aside = new SceneObject("aside", null, world) { ActiveSelf = false };
        template.Clone(aside);
        aside.DestroyNow();
    }

    private void Plan(IEnumerable<string> templates)
    {
        waiting.Clear();
        foreach (string path in templates)
        {
            if (!(world.Templates.IsRead(path) && done.Contains(path)))
                waiting.Enqueue(path);
        }
    }

    /// <summary>What lies in the folders, the first folder's first.</summary>
    private static IEnumerable<string> InOrder(IEnumerable<string> paths, string[] folders) =>
        from path in paths
        let place = Array.FindIndex(folders, folder => path.StartsWith(folder, StringComparison.Ordinal))
        where place >= 0
        orderby place
        select path;

    private static bool IsIn(string path, string[] folders) => folders.Any(folder => path.StartsWith(folder, StringComparison.Ordinal));
}
