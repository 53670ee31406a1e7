using System.Numerics;

namespace Engine;

/// <summary>A mark that covers a rectangle of the ground.</summary>
public abstract class NavigationRectangle : NavigationMark
{
    /// <summary>Its extent in x and z.</summary>
    public Vector2 Size
    {
        get;
        set => Set(ref field, value);
    } = Vector2.One;

    public Vector3 Centre
    {
        get;
        set => Set(ref field, value);
    }

    private protected GroundRectangle Ground
    {
        get
        {
            var scale = Vector3.Abs(Object.Scale);
            return new GroundRectangle(Object.ToWorld(Centre), Size * new Vector2(scale.X, scale.Z), Object.Angles.Y);
        }
    }
}

/// <summary>A piece of floor to walk on.</summary>
public sealed class NavigationArea : NavigationRectangle
{
    private NavigationFloor floor = null!;

    public string Area
    {
        get;
        set => Set(ref field, value);
    } = "floor";

    private protected override NavigationPlace Lay(NavigationMap map) => floor = map.AddFloor(Area, Ground);

    private protected override void Arrange()
    {
        floor.Area = Area;
        floor.Rectangle = Ground;
    }
}

/// <summary>The part of the floor that a piece of furniture takes.</summary>
public sealed class NavigationBlocker : NavigationRectangle
{
    private NavigationBlock block = null!;

    private protected override NavigationPlace Lay(NavigationMap map) => block = map.AddBlock(Ground);

    private protected override void Arrange() => block.Rectangle = Ground;
}
