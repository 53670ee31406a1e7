namespace Engine;

/// <summary>A static value that begins anew with each world, so that a test inherits nothing from the one before it.</summary>
public sealed class PerWorld<T>(Func<T> first)
{
    private World? owner;
    private bool isMade;
    private T value = default!;

    public T Value
    {
        get
        {
            Follow();
            if (!isMade)
                Value = first();

            return value;
        }
        set
        {
            Follow();
            this.value = value;
            isMade = true;
        }
    }

    private void Follow()
    {
        var now = World.Exists ? World.Current : null;
        if (now == owner)
            return;

        owner = now;
        isMade = false;
        value = default!;
    }
}
