using Engine;

/// <summary>Calls back when its object is covered by other parts of the interface, and when it can be seen again.</summary>
public sealed class UIHide : Component
{
    private readonly List<PointerHit> hits = [];
    private Action<bool>? switchCallback;
    private System.Numerics.Vector2 point;
    private int treeSeen;

    public bool isHide { get; private set; }

    /// <summary>Sets what runs when the screen is covered (true) or free again.</summary>
    public void OnSwitch(Action<bool> callback) => switchCallback = callback;

    protected override void Started()
    {
        point = World.DrawOrder.CenterOnScreen(Object) ?? default;
        treeSeen = World.TreeVersion;
        switchCallback?.Invoke(false);
    }

    /// <summary>An object that is switched off counts as covered, so that <see cref="OnSwitch"/> is told when it appears again.</summary>
    protected override void Disabled() => isHide = true;

    protected override void LateTick()
    {
        // As long as the tree of objects is the same, nothing new can cover this one.
        if (treeSeen == World.TreeVersion)
            return;

        treeSeen = World.TreeVersion;
        World.Pointer.HitsAt(point, hits);
        bool isCovered = hits.Count == 0 || hits[0].Object.Name != Object.Name;
        if (isCovered == isHide)
            return;

        isHide = isCovered;
        switchCallback?.Invoke(isCovered);
    }
}
