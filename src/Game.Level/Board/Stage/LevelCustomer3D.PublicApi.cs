public sealed partial class LevelCustomer3D
{
    /// <summary>
    /// Sets the number only; unlike Play, it fires no trigger.
    /// </summary>
    [PublicAPI]
    public void ani_eatMode(int eatMode) => custAni.SetInt("eatMode", eatMode);
}
