using System.Numerics;
using Engine;
using KVX;

/// <summary>The ribbon and the cat that tell the player of the win.</summary>
internal static class SuccessBar
{
    public const string Folder = "Prefabs/Review/LoadingProgress/GameSuccess/";

    private const float CatLeaves = 2.433f;

    public static void Show(SceneObject frame, string catId)
    {
        var bar = frame.World.Templates.Make(Folder + "Success", frame.Need("Bar"));
        VantorFunction.ResetAllLayer(bar, frame.Layer);
        var ribbon = bar.Get<Skeleton>()!;
        ribbon.ClearAll();
        ribbon.Queue(0, "1", loop: false);
        foreach (var joy in bar.GetAllBelow<Particles>())
            joy.Play();
        if (catId.Length > 0 && ResourceManager.GameStore.LoadCatHeadAnimPrefab(catId) is { } cat)
            ShowCat(cat, frame.Need("Cat"));
    }

    private static void ShowCat(SceneObject cat, SceneObject place)
    {
        cat.SetParent(place, keepPlace: false);
        cat.LocalPosition = Vector3.Zero;
        cat.LocalScale = new Vector3(0.5f, 0.5f, 1);
        VantorFunction.ResetAllLayer(cat, place.Layer);
        var head = cat.Get<Skeleton>()!;
        head.ClearAll();
        head.Queue(0, "cx", loop: false);
        place.World.Routines.Run(Leave(), head);

        System.Collections.IEnumerator Leave()
        {
            yield return Wait.Seconds(CatLeaves);
            head.Play(1, "tc", loop: false);
        }
    }
}
