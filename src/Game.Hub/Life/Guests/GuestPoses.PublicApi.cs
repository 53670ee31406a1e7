namespace Davo3VScene;

public sealed partial class GuestPoses
{
    /// <summary>Sets a parameter that no state of the animator uses.</summary>
    [PublicAPI]
    public void ani_eatMode2(int mode) => guest.Body.SetInt("eatMode2", mode);

    [PublicAPI]
    public void ani_drink() => guest.Act("eat" + (21 + Set));
}
