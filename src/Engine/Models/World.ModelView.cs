using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The models that a world shows, and to which camera.</summary>
public sealed partial class World
{
    private readonly List<ModelInstance> shown = [];

    /// <summary>What draws the models of all cameras; it does nothing until the program has a window.</summary>
    public IModelRenderer ModelRenderer { get; set; } = new NoModelRenderer();

    /// <summary>The baked light of the scene.</summary>
    public Lightmaps Lightmaps { get; } = new();

    /// <summary>All models that are shown now.</summary>
    internal List<ModelView> ModelViews { get; } = [];

    /// <summary>The models of the layers that a camera sees. The list is good until the next call.</summary>
    public ReadOnlySpan<ModelInstance> ModelsFor(Camera camera)
    {
        shown.Clear();
        var from = camera.Object.Scene;
        foreach (var view in ModelViews)
            if (Sees(camera, view.Object) && IsOnStage(from, view.Object.Scene) && view.Follow() is { } instance)
                shown.Add(instance);

        return CollectionsMarshal.AsSpan(shown);
    }

    private static bool Sees(Camera camera, SceneObject o) =>
        camera.Sees(o) && (!camera.OnlyCanvases || o.GetAbove<Canvas>()?.Camera == camera);

    private static bool IsOnStage(Scene? from, Scene? seen) =>
        from == seen || from is not { IsApart: true } && seen is not { IsApart: true };
}
