using Engine;

/// <summary>
/// Shows a mark while the scroll view on which it stands goes on further down. Where a line happens to end at the edge, the text would seem
/// to end there, too.
/// </summary>
public sealed class MoreBelow : Component
{
    /// <summary>Less than a line. An elastic view rests a little short of its end.</summary>
    private const float LeastRest = 20;

    private ScrollView scroll = null!;

    public SceneObject mark { get; set; } = null!;

    protected override void Created() => scroll = Get<ScrollView>()!;

    protected override void LateTick() => mark.ActiveSelf = scroll.Range.Y - scroll.Scrolled.Y > LeastRest;
}
