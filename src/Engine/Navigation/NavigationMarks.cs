using System.Numerics;

namespace Engine;

public sealed partial class World
{
    /// <summary>The floors that people and cats walk on.</summary>
    public NavigationMap Navigation { get; } = new();
}

/// <summary>Lays something on the navigation map while its object is shown, and follows the object.</summary>
public abstract class NavigationMark : Component
{
    private NavigationPlace? place;
    private int seenMoves;

    private protected abstract NavigationPlace Lay(NavigationMap map);

    /// <summary>Brings the mark's place in line with its object and settings.</summary>
    private protected abstract void Arrange();

    protected override void Enabled()
    {
        place = Lay(World.Navigation);
        seenMoves = Object.Moves;
        World.Navigation.Marks.Add(this);
    }

    protected override void Disabled()
    {
        World.Navigation.Marks.Remove(this);
        place!.Remove();
        place = null;
    }

    internal void Follow()
    {
        if (seenMoves != Object.Moves)
        {
            seenMoves = Object.Moves;
            Arrange();
        }
    }

    private protected void Set<T>(ref T field, T value)
    {
        field = value;
        if (place != null) Arrange();
    }
}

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
