using System.Numerics;
using Engine;

namespace Review;

/// <summary>Shows one thing with its name and a text, in front of two moving lights.</summary>
public abstract class ShowcaseDialog : Zodizi.BaseDialog
{
    protected SceneObject Icon => Object.Need("Top/img");

    protected SceneObject Light1 => Object.Need("Top/LightPanel/light1");

    protected SceneObject Light2 => Object.Need("Top/LightPanel/light2");

    protected static void Swing(Tween tween) => tween.Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);

    protected static void Spin(SceneObject light) => light.TurnTo(new Vector3(0, 0, -359), 7).Ease(Ease.Linear).Loop();

    private protected void Present(Ware ware, string id, string words)
    {
        Icon.Get<Image>()!.Picture = ware.PictureOf(id);
        Object.Write("Middle/title", ware.NameOf(id));
        Object.Write("Middle/content", words);
    }
}
