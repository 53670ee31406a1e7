namespace Engine;

/// <summary>A piece of floor to walk on. Floors of several areas may share a place; none lies above another.</summary>
public sealed class NavigationFloor : NavigationPlace
{
    internal NavigationFloor(NavigationMap map, string area)
        : base(map) => Area = area;

    public string Area
    {
        get;
        set => Set(ref field, value);
    }

    public GroundRectangle Rectangle
    {
        get;
        set => Set(ref field, value);
    }
}

/// <summary>Furniture or a wall that nobody walks through.</summary>
public sealed class NavigationBlock : NavigationPlace
{
    internal NavigationBlock(NavigationMap map)
        : base(map)
    {
    }

    public GroundRectangle Rectangle
    {
        get;
        set => Set(ref field, value);
    }
}
