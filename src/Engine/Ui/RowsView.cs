using System.Numerics;

namespace Engine;

/// <summary>
/// A scroll view over many records that keeps only the rows in sight. Rows are made from the templates named in <see cref="Row"/>,
/// or from a child called "Row", and filled by the listener given to <see cref="Show"/>.
/// </summary>
public abstract class RowsView : ScrollView
{
    private const float HopWidth = 36, HopTime = 0.8f;

    /// <summary>A popup has grown in by then.</summary>
    private const float HopDelay = 0.4f;

    private const float SwingDepth = 26;
    private const float SwingTime = 0.06f;
    private const float SwingEnd = 0.1f;
    private const float SwingDelay = 0.01f;

    private readonly List<ListRow> shown = [];
    private readonly List<ListRow> spare = [];
    private Action<ListRow>? fill;
    private Func<int, int>? kindOf;
    private SceneObject? inline;
    private bool isUpdating;
    private bool isStale;

    /// <summary>The templates of the rows. Records say by number which one they want.</summary>
    public Template[] Row { get; set; } = [];

    public Vector2 Spacing { get; set; }

    /// <summary>The free border around all rows: left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>After the last record comes the first again.</summary>
    public bool Endless { get; set; }

    /// <summary>Moves by itself, so many pixels a second.</summary>
    public float AutoScroll { get; set; }

    public int Count { get; private set; }

    /// <summary>How many rows show a record. Behind them there may be empty ones, which fill up the view.</summary>
    public int Filled { get; private set; }

    /// <summary>How long all rows are together, with their borders.</summary>
    public float Length => Total;

    /// <summary>The rows in sight, in no order.</summary>
    public IReadOnlyList<ListRow> Shown => shown;

    protected override bool IsEndless => Endless && Count > 0;

    protected override Vector2 ContentSize
    {
        get
        {
            var size = Content.Rect!.Size;
            size[Axis] = Total;
            return size;
        }
    }

    protected abstract float Total { get; }

    protected float Before => Horizontal ? Padding.X : Padding.Y;

    protected float Behind => Horizontal ? Padding.Z : Padding.W;

    /// <summary>Shows so many records from the first on. The listener fills each row that comes into sight.</summary>
    public void Show(int count, Action<ListRow> fillRow, Func<int, int>? templateOf = null)
    {
        // Asking for the child "Row" hides it, which no record may ever do.
        Original(0);
        fill = null;
        ScrollToStart();
        fill = fillRow;
        kindOf = templateOf;
        Refresh(count);
    }

    /// <summary>Fills all rows in sight anew and keeps the place.</summary>
    public void Refresh() => Refresh(Count, Filled);

    public void Refresh(int count) => Refresh(count, count);

    public void Refresh(int count, int filled)
    {
        Count = count;
        Filled = filled;
        Reset();

        // A record keeps its row, so that a button that is just being pressed stays under the finger.
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            var row = shown[i];
            bool hasRecord = fill != null && count > 0 && (IsEndless || row.Slot < count);
            if (!row.IsDestroyed && hasRecord && KindOf(IndexOf(row.Slot)) == row.Kind)
                Fill(row);
            else
                Release(row);
        }

        Update();
        if (Scrolled[Axis] > Range[Axis] && !IsEndless)
            Scrolled = Range;
    }

    /// <summary>Fills the row of one record anew, if it is in sight.</summary>
    public void RefreshRow(int index)
    {
        for (int i = 0; i < shown.Count; i++)
            if (shown[i].Index == index && !shown[i].IsDestroyed)
                Fill(shown[i]);

        Update();
    }

    /// <summary>The row that shows a record now, or null.</summary>
    public ListRow? RowAt(int index) => shown.Find(r => r.Index == index);

    /// <summary>Brings a record to the upper or left edge, or to another share of the view.</summary>
    public void GoTo(int index, float share = 0, bool atOnce = true)
    {
        if (Count == 0)
            return;

        index = Math.Clamp(index, 0, Count - 1);
        for (int tries = 0; tries < 4; tries++)
        {
            var to = Scrolled;
            to[Axis] = StartOf(index) - share * (Viewport.Rect!.Size[Axis] - LengthOf(index));
            ScrollTo(to, atOnce);
            if (!atOnce || Scrolled == to)
                return;
        }
    }

    /// <summary>Brings a record into the middle of the view, where its row hops. An index below 0 does nothing.</summary>
    public void PointAt(int index)
    {
        if (index < 0)
            return;

        GoTo(index, share: 0.5f);
        if (RowAt(index)?.Object is { } row)
            row.PunchScale(new Vector3(HopWidth / row.Rect!.Width), HopTime).After(HopDelay);
    }

    /// <summary>Lets the rows in sight swing once, one after the other, so that the eye notices that they show other records.</summary>
    public void SwingRows()
    {
        if (shown.Count == 0)
            return;

        int first = shown.Min(row => row.Slot);
        foreach (var row in shown)
        {
            row.Object.NudgePosition(new Vector3(0, -SwingDepth, 0), SwingTime, SwingEnd).After((row.Slot - first) * SwingDelay);
        }
    }

    internal void RowResized(ListRow row)
    {
        if (isUpdating || !shown.Contains(row))
            return;

        Measure(row);
        Update();
    }

    /// <summary>Forgets what is known of the rows' lengths.</summary>
    protected abstract void Reset();

    protected abstract float StartOf(int slot);

    protected abstract float LengthOf(int slot);

    /// <summary>The first and the last place between two heights of the content.</summary>
    protected abstract (int First, int Last) SlotsIn(float from, float to);

    protected abstract void PlaceRow(ListRow row);

    /// <summary>Looks at the length of a filled row; answers how much longer it is than it was thought to be.</summary>
    protected virtual float Measure(ListRow row) => 0;

    protected override void Settle() { }

    protected override void Created()
    {
        // A copy of a running list brings along the rows of the original.
        foreach (var row in Content.GetAllBelow<ListRow>())
            if (row.List == null)
                row.Object.DestroyNow();
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (!isStale)
            return;

        Object.WakeChildren();
        Update();
    }

    protected override void Disabled()
    {
        base.Disabled();

        // Nobody tells a hidden list that it has become larger.
        isStale = true;
    }

    protected override void SizeChanged() => Update();

    protected override void Place(Vector2 to)
    {
        if (to == Scrolled)
            return;

        base.Place(to);
        Update();
    }

    protected override void Tick()
    {
        base.Tick();
        if (AutoScroll == 0 || IsDragged || Count == 0)
            return;

        var to = Scrolled;
        to[Axis] += AutoScroll * World.Time.Delta;
        if (!IsEndless)
            to[Axis] = Math.Clamp(to[Axis], 0, Range[Axis]);

        Place(to);
    }

    protected SceneObject? Original(int kind)
    {
        if (kind < Row.Length)
            return Row[kind].Root;
        if (inline != null)
            return inline;

        inline = Object.FindDeep("Row");
        if (inline != null)
            inline.ActiveSelf = false;

        return inline;
    }

    protected int KindOf(int index) => kindOf?.Invoke(index) ?? 0;

    protected int IndexOf(int slot) => (slot % Count + Count) % Count;

    protected void Update()
    {
        isStale = fill == null || !IsRunning;
        if (isStale || isUpdating)
            return;

        isUpdating = true;
        try
        {
            // Rows that turn out shorter than thought make room for more.
            for (int round = 0; round < 8 && ShowSlots(); round++)
            { }
            foreach (var row in shown)
                PlaceRow(row);
            foreach (var row in spare)
                row.Object.ActiveSelf = false;
        }
        finally
        {
            isUpdating = false;
        }
    }

    private bool ShowSlots()
    {
        bool hasNews = false;
        float from = Scrolled[Axis];
        var (first, last) = Count == 0 ? (0, -1) : SlotsIn(from, from + Viewport.Rect!.Size[Axis]);
        for (int i = shown.Count - 1; i >= 0; i--)
            if (shown[i].Slot < first || shown[i].Slot > last)
                Release(shown[i]);

        for (int slot = first; slot <= last; slot++)
        {
            if (Has(slot))
                continue;

            hasNews = true;
            var row = Take(KindOf(IndexOf(slot)));
            row.Slot = slot;
            bool isAbove = HasAfter(slot);
            shown.Add(row);
            float longer = Fill(row);
            if (isAbove && longer != 0)
                Shift(longer);
        }

        var rect = Content.Rect!;
        if (hasNews && rect.Size[Axis] != Total)
        {
            if (Horizontal)
                rect.SetWidth(Total);
            else
                rect.SetHeight(Total);

            PlaceContent();
        }

        return hasNews;
    }

    private float Fill(ListRow row)
    {
        bool wasUpdating = isUpdating;
        isUpdating = true;
        row.Index = IndexOf(row.Slot);
        try
        {
            fill!(row);
        }
        catch (Exception e) when (World.CatchFailure(e))
        {
            World.Report($"Row {row.Index} of \"{Object.FullPath}\"", e);
        }
        finally
        {
            isUpdating = wasUpdating;
        }

        row.IsNew = false;
        Layout.Now(row.Object);
        return Measure(row);
    }

    private bool Has(int slot)
    {
        foreach (var row in shown)
            if (row.Slot == slot)
                return true;

        return false;
    }

    private bool HasAfter(int slot)
    {
        foreach (var row in shown)
            if (row.Slot > slot)
                return true;

        return false;
    }

    private void Release(ListRow row)
    {
        shown.Remove(row);
        if (row.IsDestroyed)
            return;

        spare.Add(row);
    }

    private ListRow Take(int kind)
    {
        for (int i = spare.Count - 1; i >= 0; i--)
        {
            var old = spare[i];
            if (old.Kind != kind)
                continue;

            spare.RemoveAt(i);
            if (old.IsDestroyed)
                continue;

            old.Object.ActiveSelf = true;
            return old;
        }

        var made = Original(kind)?.Clone(Content) ?? new SceneObject("Row", Content);
        made.ActiveSelf = true;
        var row = made.GetOrAdd<ListRow>();
        made.MakeRect();
        row.List = this;
        row.Kind = kind;
        row.IsNew = true;
        return row;
    }
}
