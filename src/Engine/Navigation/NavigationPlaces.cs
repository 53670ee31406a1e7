using System.Numerics;

namespace Engine;

/// <summary>A level rectangle that lies on the ground, turned about its middle by a yaw in degrees.</summary>
public readonly record struct GroundRectangle(Vector3 Middle, Vector2 Size, float Yaw = 0)
{
    internal Vector2 Right
    {
        get
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Yaw));
            return new Vector2(cos, -sin);
        }
    }

    /// <summary>A corner or any other point; x and z run from -1 to 1.</summary>
    public Vector3 At(float x, float z)
    {
        var right = Right;
        var forward = new Vector2(-right.Y, right.X);
        var offset = (right * (x * Size.X / 2)) + (forward * (z * Size.Y / 2));
        return Middle + new Vector3(offset.X, 0, offset.Y);
    }
}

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
