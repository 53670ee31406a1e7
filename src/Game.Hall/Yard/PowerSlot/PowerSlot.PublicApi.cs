public sealed partial class PowerSlot
{
    /// <summary>
    /// The body is empty, so a call leaves level and target unchanged.
    /// </summary>
    [PublicAPI]
    private void MakeLevel() { }
}
