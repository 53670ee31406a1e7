using Engine;

/// <summary>Calls its handlers once a second and once a frame while its object is shown.</summary>
public sealed class CommonTimer : Component
{
    private int lastSecond = -1;

    /// <summary>When the component started, by the game's clock.</summary>
    public long startTimeStamp { get; private set; }

    [NotASetting]
    public Action? updateBySecond { get; set; }

    [NotASetting]
    public Action? updateByFps { get; set; }

    protected override void Started() => startTimeStamp = KVX.Rule.Time.current;

    protected override void Tick()
    {
        int second = (int)World.Time.Real;
        if (second != lastSecond)
        {
            lastSecond = second;
            updateBySecond?.Invoke();
        }

        updateByFps?.Invoke();
    }
}
