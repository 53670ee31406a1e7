namespace BounceBallScene;

/// <summary>Holds four squares in place for two rounds when its own is destroyed.</summary>
public sealed class SnowProp : PropBase
{
    public const string Frost = "snowEffect";

    public override void KuaiEnd()
    {
        Log.Info("触发雪花道具");
        foreach (var target in Board.RandomFindRocketKuai(4))
        {
            if (target.frozen < 1)
                obj.World.Templates.Make(ProConst.Prefabs + "SnowEffect", target.Object).Name = Frost;

            target.frozen = 3;
        }
    }
}
