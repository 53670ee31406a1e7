using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Shows a piece of furniture as it will stand in the shop, from a stage of its own.</summary>
public sealed class FurniturePicture : Component
{
    private const string Template = "Davo3V/Prefabs/FurnitureStage";

    /// <summary>How much more than the piece is seen.</summary>
    private const float Margin = 1.04f;

    /// <summary>From the camera to the middle of the piece. More than the depth of the largest one.</summary>
    private const float Distance = 100;

    /// <summary>The clip of lamps. That of clocks only moves their pendulum.</summary>
    private const string Swaying = "sway";

    private SceneObject? stage;
    private (string Model, Quaternion Turn) shown = ("", default);

    /// <param name="model">The path of the piece's model.</param>
    /// <param name="turn">How it stands on its place.</param>
    /// <returns>Whether there is such a model.</returns>
    public bool Show(string model, Quaternion turn)
    {
        if (shown == (model, turn))
            return stage != null;

        shown = (model, turn);
        Clear();
        if (KVX.VantorFunction.InstantiatePrefab(model) is not { } piece)
            return false;

        stage = World.Templates.Make(Template);
        Scene.SetApart(stage);
        piece.SetParent(stage, keepPlace: false);
        piece.LocalRotation = turn;

        var camera = stage.Need<Camera>("Camera");
        Aim(camera, piece);
        Get<CameraPicture>()!.Camera = camera;
        return true;
    }

    protected override void Destroyed() => Clear();

    private void Aim(Camera camera, SceneObject piece)
    {
        var seen = Bounds.None;
        foreach (var part in piece.GetAllBelow<ModelView>())
        {
            if (part.Follow() is not { } instance)
                continue;

            seen = seen.With(instance.Bounds.Transform(camera.View));
        }

        var size = seen.Max - seen.Min;
        var middle = (seen.Min + seen.Max) / 2;
        var frame = Object.Rect!;
        float heightForWidth = size.X * frame.Height / frame.Width;

        // For a still picture everything rests. What sways hangs on a long cord, of which only the end matters.
        var moving = piece.GetAllBelow<ClipPlayer>();
        moving.ForEach(clip => clip.IsOn = false);
        bool isHanging = moving.Exists(clip => clip.Play == Swaying);
        float height = isHanging ? MathF.Min(size.Y, heightForWidth) : MathF.Max(size.Y, heightForWidth);
        if (isHanging)
            middle.Y = seen.Min.Y + (height / 2);

        camera.Size = Margin * height / 2;
        camera.Object.Position += Vector3.Transform(middle - new Vector3(0, 0, Distance), camera.Object.Rotation);
    }

    private void Clear()
    {
        stage?.DestroyNow();
        stage = null;
    }
}
