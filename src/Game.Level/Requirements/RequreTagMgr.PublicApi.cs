public sealed partial class RequreTagMgr
{
    /// <param name="delay">The real time at which the tag is to light up.</param>
    [PublicAPI]
    public void playadd(int id, float delay) => playtime[id] = delay;
}
