namespace Engine;

/// <summary>Arranges what changed, at the end of the tick in which it changed, before anything is drawn.</summary>
internal sealed class Layouts
{
    // Sizes settle in one or two rounds; the limit ends the quarrel of two parts that never agree.
    private const int MostRounds = 8;

    private readonly List<LayoutPart> dirty = [];
    private bool isRunning;

    public Layouts(World world) => world.LayoutStep += Run;

    /// <summary>What will be arranged at the end of this tick.</summary>
    public IReadOnlyList<LayoutPart> Waiting => dirty;

    public void Mark(LayoutPart part)
    {
        if (part.IsDirty)
            return;

        part.IsDirty = true;
        dirty.Add(part);
    }

    /// <summary>Called when an object wants another size than before.</summary>
    public void WishChanged(SceneObject o)
    {
        foreach (var component in o.Components)
            if (component is LayoutPart own)
                Mark(own);

        if (o.Parent?.Get<LayoutGroup>() is { } above)
            Mark(above);
    }

    public void Now(SceneObject o)
    {
        foreach (var part in o.GetAllBelow<LayoutPart>())
            Mark(part);

        WishChanged(o);
        Run();
    }

    private void Run()
    {
        if (dirty.Count == 0 || isRunning)
            return;

        isRunning = true;
        try
        {
            for (int round = 0; round < MostRounds && dirty.Count > 0; round++)
                ArrangeDirty();
        }
        finally
        {
            foreach (var part in dirty)
                part.IsDirty = false;

            dirty.Clear();
            isRunning = false;
        }
    }

    private void ArrangeDirty()
    {
        // What is marked on the way waits for the next round.
        int count = dirty.Count;
        for (int i = 0; i < count; i++)
            if (dirty[i].IsDirty && !dirty[i].IsDestroyed)
                Arrange(Top(dirty[i].Object));

        dirty.RemoveRange(0, count);
    }

    private static SceneObject Top(SceneObject o)
    {
        while (o.Parent?.Get<LayoutGroup>() is { IsOn: true })
            o = o.Parent;

        return o;
    }

    // Widths first: the height of a text hangs on its width.
    private static void Arrange(SceneObject top)
    {
        Arrange(top, 0);
        Arrange(top, 1);
        Settle(top);
    }

    private static void Arrange(SceneObject o, int axis)
    {
        if (o.Get<FitContent>() is { IsOn: true } fit)
            fit.Apply(axis);
        if (o.Get<LayoutGroup>() is not { IsOn: true } group)
            return;

        group.Arrange(axis);

        for (int i = 0; i < o.Children.Count; i++)
            if (o.Children[i] is { ActiveSelf: true, Rect: not null })
                Arrange(o.Children[i], axis);
    }

    private static void Settle(SceneObject o)
    {
        foreach (var component in o.Components)
            if (component is LayoutPart part)
                part.IsDirty = false;

        if (o.Get<LayoutGroup>() == null)
            return;

        foreach (var child in o.Children)
            Settle(child);
    }
}

public static class Layout
{
    /// <summary>Arranges all layouts of an object and below it at once, for those who need the sizes right away.</summary>
    public static void Now(SceneObject o) => o.World.Layouts.Now(o);
}
