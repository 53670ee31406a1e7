using System.Numerics;

namespace Engine;

/// <summary>A way between two floors that needs a jump or a climb. It can be taken both ways.</summary>
public sealed class NavigationLink : NavigationPlace
{
    internal NavigationLink(NavigationMap map, string area)
        : base(map) => Area = area;

    public string Area
    {
        get;
        set => Set(ref field, value);
    }

    public Vector3 Start
    {
        get;
        set => Set(ref field, value);
    }

    public Vector3 End
    {
        get;
        set => Set(ref field, value);
    }
}
