namespace Dialog3D;

/// <summary>Up to three values in one message.</summary>
public sealed class CommandValue(object? obj1, object? obj2 = null, object? obj3 = null)
{
    public object? obj1 = obj1;
    public object? obj2 = obj2;
    public object? obj3 = obj3;
}
