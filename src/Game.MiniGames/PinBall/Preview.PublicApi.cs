namespace PinBallScene;

public sealed partial class Preview
{
    /// <summary>Logs the balls that each shot of the last search left to the rival.</summary>
    [PublicAPI]
    public void Prints1() => hits.ForEach(shot => Log.Info($"{shot.aileftCount}"));

    /// <summary>Logs the lead that each shot of the last search left to the rival.</summary>
    [PublicAPI]
    public void Prints2() => hits.ForEach(shot => Log.Info($"{shot.leftOffset}"));
}
