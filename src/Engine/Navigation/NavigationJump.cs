using System.Numerics;

namespace Engine;

/// <summary>A jump or climb from its object to a place given from there.</summary>
public sealed class NavigationJump : NavigationMark
{
    private NavigationLink link = null!;

    public string Area
    {
        get;
        set => Set(ref field, value);
    } = "floor";

    public Vector3 To
    {
        get;
        set => Set(ref field, value);
    }

    private protected override NavigationPlace Lay(NavigationMap map) => link = map.AddLink(Area, Object.Position, Object.ToWorld(To));

    private protected override void Arrange()
    {
        link.Area = Area;
        link.Start = Object.Position;
        link.End = Object.ToWorld(To);
    }
}
