/*
 * Only ShowSkip changes anything here: mSkip lets a tap send the visitor on without a drink, until
 * MakeDrink clears it.
 */
namespace GameScene;

public sealed partial class MakeZodiziController
{
    [PublicAPI]
    public void ShowSkip(bool isShown) => mSkip = isShown;

    [PublicAPI]
    public bool IsCanSkip() => mSkip;

    [PublicAPI]
    public void SetMakeZodiziInfoByArchiving(string info) { }

    [PublicAPI]
    public void SetZodiziType(int type) { }

    [PublicAPI]
    public void SetQuality(int quality) { }

    [PublicAPI]
    public void DeleteZodizi() { }
}
