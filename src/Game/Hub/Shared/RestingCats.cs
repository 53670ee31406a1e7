using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Lets some of the player's cats rest in the cafe, as long as no director lets them live there.</summary>
public sealed class RestingCats : Component
{
    private const string Cats = "3d/Prefab/Rig/cat";

    private static readonly (Vector3 At, float Yaw, string Clip)[] places =
    [
        (new(-40.5f, 0.51f, -5), 160, "sit"),
        (new(-46, 0.51f, 2.5f), 140, "idle"),
        (new(-62, 0.51f, 3), 200, "sit"),
        (new(-78, 0.51f, 4), 170, "idle"),
    ];

    protected override void Started()
    {
        if (MainView.sceneViewHolder.ground?.Get<ICatDirector>() != null) return;
        foreach (var (cat, place) in ProxyCollection.bagProxy.data!.ownedCat.datas.Zip(places))
        {
            if (!World.Templates.Exists(Cats + cat.id)) continue;
            var made = World.Templates.Make(Cats + cat.id, Object);
            made.Get<NavigationAgent>()?.IsOn = false;
            (made.Position, made.Angles) = (place.At, new Vector3(0, place.Yaw, 0));
            var clips = made.Need("model").Add<ClipPlayer>();
            // Else they would all breathe as one.
            (clips.Clips, clips.Play, clips.At) = ("Models/Cat", place.Clip, place.Yaw / 60);
        }
    }
}
