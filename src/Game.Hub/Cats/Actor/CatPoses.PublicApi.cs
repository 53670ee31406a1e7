namespace Davo3VScene;

public sealed partial class CatPoses
{
    [PublicAPI]
    public void ani_hungry() => CatAniAct("hungry");

    [PublicAPI]
    public void ani_luCat1()
    {
        cat.Legs.navObstacleOff();
        CatAniAct("luCat1");
    }
}
