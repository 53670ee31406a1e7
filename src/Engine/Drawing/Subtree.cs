namespace Engine;

/// <summary>Settings for an object with all below it.</summary>
public static class Subtree
{
    public static void SetLayerBelow(this SceneObject o, int layer)
    {
        o.Layer = layer;
        foreach (var child in o.Children) child.SetLayerBelow(layer);
    }

    /// <summary>Gives every visual the same sorting order.</summary>
    public static void SetOrderBelow(this SceneObject o, int order)
    {
        foreach (var visual in o.GetAllBelow<Visual>()) visual.Order = order;
    }

    /// <summary>Raises every visual by the same amount, so that they keep their order among themselves.</summary>
    public static void RaiseBelow(this SceneObject o, int by)
    {
        foreach (var visual in o.GetAllBelow<Visual>()) visual.Order += by;
    }

    /// <summary>0 is gone, 1 is there. It is multiplied with what each visual has of its own.</summary>
    public static void SetAlpha(this SceneObject o, float alpha) => o.GetOrAdd<Group>().Alpha = alpha;

    public static void SetMaskingBelow(this SceneObject o, Masking masking)
    {
        foreach (var visual in o.GetAllBelow<Visual>()) visual.Masking = masking;
    }
}
