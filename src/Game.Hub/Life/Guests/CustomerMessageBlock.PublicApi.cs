using Engine;

public sealed partial class CustomerMessageBlock
{
    /// <summary>Shortens the pause until the next line by the length of a frame, in addition to the time that passes anyway.</summary>
    [PublicAPI]
    public void UpdateTime() => lastSpoken -= World.Time.Delta;

    /// <summary>Does nothing, as <see cref="CustomerCyc3D.messageOn"/> switches the bubbles of all people.</summary>
    [PublicAPI]
    public void MessageIsOnOrOff(bool isONorOFF) { }
}
