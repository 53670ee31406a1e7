using Engine;

namespace KVX;

public sealed partial class DialogVantor
{
    private static readonly Layer[] ordinary = [Layer.L_1, Layer.L_2, Layer.L_3, Layer.L_4];

    /// <summary>Gives a canvas to a layer that has none.</summary>
    [PublicAPI]
    public void _AddCanvas(Layer layer, SceneObject canvas)
    {
        if (GetCanvas(layer) == null)
            canvases[layer] = canvas;
    }

    /// <summary>The canvas of the lowest layer in use.</summary>
    [PublicAPI]
    public SceneObject? GetCanvas() => canvases.Values.FirstOrDefault(canvas => !canvas.IsDestroyed);

    [PublicAPI]
    public SceneObject? GetSpriteClickMask(SceneObject camera) => camera.Find(MASK_SPRITE_CLICK);

    /// <summary>Whether objects of the world that stand on a layer can be clicked through its camera.</summary>
    [PublicAPI]
    public void EnableSpriteClick(Layer layer, bool enable)
    {
        if (GetCamera((int)layer) is { } camera)
            GetSpriteClickMask(camera)?.ActiveSelf = !enable;
    }

    /// <summary>The highest number that has a camera, or -1.</summary>
    [PublicAPI]
    public int _GetCurrentTopLayerNo() => cameras.Count == 0 ? -1 : cameras.Keys.Last();

    /// <summary>The number of the next layer for ordinary popups; after the last one the first again.</summary>
    [PublicAPI]
    public static int _GetNextLayer(int number) =>
        (int)Array.Find(ordinary, layer => (int)layer > number) is > 0 and var next ? next : (int)Layer.L_1;

    /// <summary>Counts the layers for ordinary popups from 1; any other is -1.</summary>
    [PublicAPI]
    public static int _GetIndexOfLayer(Layer layer) => Array.IndexOf(ordinary, layer) is >= 0 and var index ? index + 1 : -1;
}
