using Engine;

namespace Review;

/// <summary>
/// A list of rewards to claim. A finished entry slides out after a moment. The list may scroll meanwhile, so the entry is followed and not
/// its row.
/// </summary>
internal sealed class ClaimList<T> where T : notnull
{
    private const float SlideAfter = 1.5f, SlideTime = 0.5f, GoneAfter = 2.2f;
    private const float OutOfSight = -900;

    private readonly RowsView view;
    private readonly Dictionary<T, double> dismissedAt = [];

    public ClaimList(RowsView view, IEnumerable<T> entries, Action<SceneObject, T> fill)
    {
        this.view = view;
        Entries = [.. entries];
        view.Show(Entries.Count, row =>
        {
            fill(row.Object, Entries[row.Index]);
            Slide(row);
        });
    }

    public List<T> Entries { get; }

    public void Refresh() => view.Refresh(Entries.Count);

    /// <param name="gone">Runs when the entry was removed, before the list closes the gap.</param>
    public void SlideOut(T entry, Action gone)
    {
        dismissedAt[entry] = view.World.Time.Now;
        if (view.RowAt(Entries.IndexOf(entry)) is { } row)
            Slide(row);

        view.After(GoneAfter, () =>
        {
            dismissedAt.Remove(entry);
            Entries.Remove(entry);
            gone();
            Refresh();
        });
    }

    private void Slide(ListRow row)
    {
        var panel = row.Object.Need("mainPanel");
        panel.StopTweens();
        panel.Rect!.Offset = default;
        if (!dismissedAt.TryGetValue(Entries[row.Index], out double since))
            return;

        float wait = SlideAfter - (float)(view.World.Time.Now - since);
        if (wait < 0)
            panel.Rect.Offset = new(OutOfSight, 0);
        else
            panel.MoveXTo(OutOfSight, SlideTime).Relative().Ease(Ease.InBack).After(wait);
    }
}
