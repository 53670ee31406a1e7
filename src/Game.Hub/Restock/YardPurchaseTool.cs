using Engine;

namespace Davo3VScene;

/// <summary>The crates of the open shop, whose bell rings while something waits at the lorries.</summary>
public sealed class YardPurchaseTool
{
    public SceneObject? FrameTrans => MainView.sceneViewHolder.shopTrans?.Find("jinhuo");

    public SceneObject? reddotTrans => FrameTrans?.Find("redpoint");

    public void ShowAnimation(bool rings) => FrameTrans?.Get<Animator>()?.SetBool("ring", rings);
}
