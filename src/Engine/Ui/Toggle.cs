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
        if (!isChecked || Group.Alive() is not { AllowNone: false })
            Checked = !isChecked;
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
        if (isChecked == value)
            return;

        isChecked = value;
        if (Object == null)
            return;

        Show();
        Group = Group.Alive() ?? Object.GetAbove<ToggleGroup>();
        if (value)
            Group?.SwitchOthersOff(this, tell);
        if (!tell)
            return;

        Changed.Call(value);
        Group?.Changed.Call(this);
    }

    private void Show()
    {
        if (Object.IsTemplate)
            return;

        foreach (var child in Object.Children)
        {
            if (child.Name is "Checkmark" or "On")
                child.ActiveSelf = isChecked;
            else if (child.Name == "Off")
                child.ActiveSelf = !isChecked;
        }

        if (OnSource.Length == 0 || Get<Image>() is not { } image)
            return;

        if (image.Source != OnSource)
            offSource = image.Source;

        image.Source = isChecked ? OnSource : offSource;
    }
}
