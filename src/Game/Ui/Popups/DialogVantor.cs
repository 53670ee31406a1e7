using System.Numerics;
using Engine;

namespace KVX;

/// <summary>
/// The layers on which popups stand. Each has a camera and a canvas of its own, which come with its first popup; what stands on a
/// higher layer covers all lower ones. Pictures of the world that a popup shows lie on the layer of the odd number above.
/// </summary>
public sealed partial class DialogVantor : SingletonMono<DialogVantor>
{
    public const string NAME = "DialogVantor";
    public const string MASK_SPRITE_CLICK = "[_ClickMask]";

    private readonly SortedDictionary<int, SceneObject> cameras = [];
    private readonly SortedDictionary<Layer, SceneObject> canvases = [];

    public enum Layer
    {
        L_NONE = 0,
        L_2_Low = 20,
        L_1_Low = 22,
        L_1 = 24,
        L_2 = 26,
        L_3 = 28,
        L_4 = 30,
    }

    public int CameraCount => cameras.Count;

    public int CanvasCount => canvases.Count;

    /// <summary>How many popups are open on all layers.</summary>
    public int DialogCount => canvases.Values.Sum(canvas => canvas.Alive()?.Children.Count ?? 0);

    /// <summary>The canvas of a layer, made from a template where the layer has none.</summary>
    public SceneObject AddCanvas(Layer layer, SceneObject template)
    {
        if (GetCanvas(layer) is not { } canvas)
        {
            canvases[layer] = canvas = template.Clone();
            ResolutionManager.Instance.AddCanvas(canvas);
        }

        AddUICamera(layer, canvas: canvas);
        return canvas;
    }

    /// <summary>Makes a canvas for a camera. It becomes the layer's own where the camera belongs to a layer.</summary>
    public SceneObject AddCanvas(SceneObject camera, SceneObject template)
    {
        var canvas = template.Clone();
        if (IsOwn(camera))
            canvases[(Layer)camera.Layer] = canvas;

        AttachCanvas(camera, canvas);
        return canvas;
    }

    /// <summary>The camera of a layer, which from now on shows a canvas that is given.</summary>
    public SceneObject AddUICamera(Layer layer, SceneObject? template = null, SceneObject? canvas = null, SceneObject? parent = null)
    {
        var camera = _AddCamera((int)layer, template, parent);
        if (canvas != null)
            AttachCanvas(camera, canvas);

        return camera;
    }

    /// <summary>The camera for pictures of the world that stand before a layer.</summary>
    public SceneObject AddSpriteCamera(Layer layer, SceneObject? template = null, SceneObject? parent = null) =>
        _AddCamera((int)layer + 1, template, parent);

    /// <summary>The same for the layer of a camera; null for a camera that is none of the layers'.</summary>
    public SceneObject? AddSpriteCamera(SceneObject camera, SceneObject? template = null, SceneObject? parent = null) =>
        IsOwn(camera) ? _AddCamera(camera.Layer + 1, template, parent) : null;

    /// <summary>The camera of a number, made from a template or else as the popups need it.</summary>
    public SceneObject _AddCamera(int layer, SceneObject? template = null, SceneObject? parent = null) =>
        GetCamera(layer) ?? (cameras[layer] = MakeCamera(layer, template, parent));

    public Canvas AttachCanvas(SceneObject camera, SceneObject canvas)
    {
        canvas.Name = camera.Name + "_Canvas";
        canvas.Layer = camera.Layer;
        var attached = canvas.GetOrAdd<Canvas>();
        attached.Camera = camera.Get<Camera>();
        return attached;
    }

    /// <summary>
    /// Brings the layers before the forms that are open now, or a popup that one of those calls for would lie unseen below it.
    /// </summary>
    public void RiseAboveForms()
    {
        foreach (var (layer, carrier) in cameras)
        {
            if (carrier.Alive()?.Get<Camera>() is { } camera)
                camera.Depth = MathF.Max(camera.Depth, layer + QVFW.UIMaskMgr.Lift);
        }
    }

    public SceneObject? GetCanvas(Layer layer) => canvases.GetValueOrDefault(layer).Alive();

    public SceneObject? GetCamera(int layer) => cameras.GetValueOrDefault(layer).Alive();

    public Layer GetLayer(SceneObject canvas) => canvases.FirstOrDefault(entry => entry.Value == canvas).Key;

    public void DeleteLayer(Layer layer)
    {
        DeleteCamera((int)layer);
        DeleteCamera((int)layer + 1);
        if (canvases.Remove(layer, out var canvas))
            canvas.Destroy();
    }

    public void DeleteCamera(int layer)
    {
        if (cameras.Remove(layer, out var camera))
            camera.Destroy();
    }

    /// <summary>Leaves a camera alone that is none of the layers'.</summary>
    public void DeleteCamera(SceneObject camera)
    {
        if (IsOwn(camera))
            DeleteCamera(camera.Layer);
    }

    private bool IsOwn(SceneObject camera) => GetCamera(camera.Layer) == camera;

    private static SceneObject MakeCamera(int layer, SceneObject? template, SceneObject? parent)
    {
        var made = template?.Clone(parent) ?? new SceneObject($"{NAME}_{layer}", parent) { LocalPosition = new Vector3(0, 0, -10) };
        made.Layer = layer;
        var camera = made.Get<Camera>() ?? (Camera)made.Add(new Camera { Depth = layer });
        Function.Vantor.Camera.CullingX(camera, layer);

        // Off until it is asked for: it would also keep touches from the popups of lower layers.
        var mask = new SceneObject(MASK_SPRITE_CLICK, made) { Layer = layer, ActiveSelf = false, Position = Vector3.Zero };
        mask.Add<BoxCollider>().Size = new Vector3(30, 60, 0);
        return made;
    }
}
