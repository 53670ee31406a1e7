namespace Engine;

/// <summary>Keeps at most one of its toggles on. All may be off until one is tapped.</summary>
public sealed class ToggleGroup : Component
{
    // Toggles that stand elsewhere and name this group.
    private readonly List<Toggle> others = [];

    /// <summary>A tap on the one that is on switches it off.</summary>
    public bool AllowNone { get; set; }

    /// <summary>All toggles of the group, hidden ones too, in the order of the tree.</summary>
    public IReadOnlyList<Toggle> Toggles
    {
        get
        {
            var all = Object.GetAllBelow<Toggle>();
            all.RemoveAll(t => t.Group != null && t.Group != this);
            all.AddRange(others);
            return all;
        }
    }

    public Toggle? Selected => Toggles.FirstOrDefault(t => t.Checked);

    /// <summary>Raised for each toggle of the group that has changed.</summary>
    public Signal<Toggle> Changed { get; } = new();

    public void SwitchAllOff()
    {
        foreach (var toggle in Toggles)
            toggle.Checked = false;
    }

    internal void Add(Toggle toggle)
    {
        if (!toggle.Object.IsBelow(Object) && toggle.Object != Object && !others.Contains(toggle))
            others.Add(toggle);
    }

    internal void Remove(Toggle toggle) => others.Remove(toggle);

    internal void SwitchOthersOff(Toggle chosen, bool tell)
    {
        foreach (var other in Toggles)
        {
            if (other == chosen)
                continue;

            if (tell)
                other.Checked = false;
            else
                other.SetQuietly(false);
        }
    }
}
