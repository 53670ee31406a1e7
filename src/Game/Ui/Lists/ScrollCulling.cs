using System.Numerics;
using Engine;

/// <summary>
/// Switches off what is inside the items of a scroll view while they are out of sight. The items themselves stay, so that the
/// layout of the content keeps its length.
/// </summary>
public abstract class ScrollCulling : Component
{
    private readonly HashSet<SceneObject> hidden = [];
    private ScrollView scroll = null!;
    private (int Items, Vector2 View, float Length) seenFor;

    private SceneObject Content => scroll.Content;

    protected abstract void Tell(int index, SceneObject item, bool isSeen);

    protected override void Created()
    {
        scroll = Get<ScrollView>() ?? throw new InvalidOperationException($"\"{Object.FullPath}\" is no scroll view");
        scroll.Moved.Add(_ => Look());
    }

    protected override void LateTick()
    {
        var now = (Content.Children.Count, scroll.Viewport.Rect!.Size, Content.Rect!.Height);
        if (now == seenFor)
            return;

        seenFor = now;
        Look();
    }

    private void Look()
    {
        if (Content.Get<VerticalLayout>() == null && Content.Get<GridLayout>() == null)
            return;

        float top = scroll.Scrolled.Y;
        float height = scroll.Viewport.Rect!.Height;
        for (int i = 0; i < Content.Children.Count; i++)
        {
            var item = Content.Children[i];
            if (item.Rect is not { } rect)
                continue;

            float upper = Content.Rect!.Max.Y - item.LocalPosition.Y - rect.Max.Y;
            Show(i, item, upper <= top + height && upper + rect.Height >= top);
        }
    }

    private void Show(int index, SceneObject item, bool isSeen)
    {
        if (isSeen ? !hidden.Remove(item) : !hidden.Add(item))
            return;

        foreach (var part in item.Children)
            part.ActiveSelf = isSeen;

        Tell(index, item, isSeen);
    }
}

public sealed class ScrollViewScript : ScrollCulling
{
    protected override void Tell(int index, SceneObject item, bool isSeen) => item.Get<ScrollItemController>()?.OnItemVisual(isSeen);

    /// <summary>Base of the items that load their pictures only while they are in sight.</summary>
    public abstract class ScrollItemController : Component
    {
        public virtual void OnItemVisual(bool show) { }
    }
}
