using Engine;

#pragma warning disable CS8981 // Templates name it so.

/// <summary>Removes its object a number of seconds after that number was set.</summary>
public sealed class suicide : Component
{
    public float time { get; set; }

    protected override void Tick()
    {
        if (time <= 0)
            return;

        Object.Destroy(time);
        time = -1;
    }
}
