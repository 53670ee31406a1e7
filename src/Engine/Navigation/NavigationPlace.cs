namespace Engine;

/// <summary>Something laid on a map that can be moved, and switched off and on.</summary>
public abstract class NavigationPlace
{
    private protected NavigationPlace(NavigationMap map) => Map = map;

    public bool Enabled
    {
        get;
        set => Set(ref field, value);
    } = true;

    public bool IsRemoved { get; private set; }

    protected NavigationMap Map { get; }

    public void Remove()
    {
        Enabled = false;
        IsRemoved = true;
        Map.Forget(this);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Map.Change();
        }
    }
}
