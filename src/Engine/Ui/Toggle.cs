namespace Engine;

/// <summary>
/// A switch, or a tab when it belongs to a group: the nearest <see cref="ToggleGroup"/> above or the one named.
/// Children called "Checkmark" or "On" show while it is on, one called "Off" while it is off.
/// </summary>
public sealed class Toggle : TapControl
{
    private bool isChecked;
    private string offSource = "";

    /// <summary>Every change raises <see cref="Changed"/>, also one made by code.</summary>
    public bool Checked
    {
        get => isChecked;
        set => Set(value, tell: true);
    }

    /// <summary>The picture while it is on.</summary>
    public string OnSource { get; set; } = "";

    public ToggleGroup? Group { get; set; }

    public Signal<bool> Changed { get; } = new();

    /// <summary>Shows another state without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(bool value) => Set(value, tell: false);

    protected override void Tap()
    {
        if (!isChecked || Group.Alive() is not { AllowNone: false }) Checked = !isChecked;
    }

    protected override void Enabled()
    {
        base.Enabled();
        (Group = Group.Alive() ?? Object.GetAbove<ToggleGroup>())?.Add(this);
        Show();
    }

    protected override void Destroyed() => Group?.Remove(this);

    private void Set(bool value, bool tell)
    {
        if (isChecked == value) return;
        isChecked = value;
        if (Object == null) return;
        Show();
        Group = Group.Alive() ?? Object.GetAbove<ToggleGroup>();
        if (value) Group?.SwitchOthersOff(this, tell);
        if (!tell) return;
        Changed.Call(value);
        Group?.Changed.Call(this);
    }

    private void Show()
    {
        if (Object.IsTemplate) return;
        foreach (var child in Object.Children)
        {
            if (child.Name is "Checkmark" or "On") child.ActiveSelf = isChecked;
            else if (child.Name == "Off") child.ActiveSelf = !isChecked;
        }
        if (OnSource.Length == 0 || Get<Image>() is not { } image) return;
        if (image.Source != OnSource) offSource = image.Source;
        image.Source = isChecked ? OnSource : offSource;
    }
}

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
        foreach (var toggle in Toggles) toggle.Checked = false;
    }

    internal void Add(Toggle toggle)
    {
        if (!toggle.Object.IsBelow(Object) && toggle.Object != Object && !others.Contains(toggle)) others.Add(toggle);
    }

    internal void Remove(Toggle toggle) => others.Remove(toggle);

    internal void SwitchOthersOff(Toggle chosen, bool tell)
    {
        foreach (var other in Toggles)
        {
            if (other == chosen) continue;
            if (tell) other.Checked = false; else other.SetQuietly(false);
        }
    }
}
