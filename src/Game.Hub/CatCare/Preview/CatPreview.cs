using System.Numerics;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>The one stage, apart from the hub, on which dialogs show a live cat.</summary>
public sealed class CatPreview : Component
{
    private const string Template = @"Davo3V\Prefabs\3dCatRoot";

    /// <summary>The scale of a cat's model up to which the cat fits into the picture.</summary>
    private const float LargestScale = 0.82f;

    /// <summary>Washing, resting its chin and scratching. One round is enough, as the cat doesn't see the player then.</summary>
    private static readonly HashSet<string> pastimes = ["sit_3", "sit_6", "sit_7"];

    private static readonly PerWorld<CatPreview?> current = new(() => null);

    public static CatPreview? Current => current.Value.Alive();

    public YardCat3D? Cat => Object.Need("Cat").Children is [var cat, ..] ? cat.Get<YardCat3D>() : null;

    /// <summary>Shows a cat on the stage. A cat that is there already keeps its pose and clothes.</summary>
    public static void Show(string catId)
    {
        var stage = Current ?? Build();
        current.Value = stage;
        if (stage.Cat?.Name != "cat" + catId)
            stage.Seat(catId);

        CatPicture.Connect(stage.Object.Need<Camera>("Camera"), catId);
    }

    /// <summary>Lays a cushion under the cat, for a dialog that presents it before nothing but rays.</summary>
    public void LayCushion() => Object.Need("Cushion").ActiveSelf = true;

    protected override void Tick()
    {
        if (Cat is { Poses: { IsChanging: false, catAni: { StateTime: >= 1 } animator } poses } && pastimes.Contains(animator.State))
            poses.Ani_sitDown(CatPoses.Upright);
    }

    private static CatPreview Build()
    {
        var root = World.Current.Templates.Make(Template);
        Scene.SetApart(root);
        return root.Get<CatPreview>()!;
    }

    private void Seat(string catId)
    {
        Cat?.Object.DestroyNow();
        var cat = YardCat3D.Make(Cell.Number(catId), Object.Need("Cat"), Vector3.Zero);
        cat.Object.Name = "cat" + catId;
        cat.Activity.Pose();

        // The preview cat must not walk, block the ways of the hub's cats, or take taps.
        cat.Legs.navAgentOff(false);
        cat.Get<BoxCollider>()!.IsOn = cat.Get<CatDrag>()!.IsOn = false;
        cat.Poses.SetDaijiMode();
        cat.Poses.catAni.Object.Add<CatGaze>().Viewer = Object.Need("Camera");

        // The hat of a large cat that sits up would leave the picture.
        Object.Need("Cat").LocalScale = new Vector3(Math.Min(1, LargestScale / cat.Poses.catAni.Object.LocalScale.Y));
    }
}
