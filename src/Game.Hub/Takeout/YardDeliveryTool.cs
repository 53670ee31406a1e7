using Engine;

namespace Davo3VScene;

/// <summary>The takeout stand of the first shop.</summary>
public sealed class YardDeliveryTool
{
    public SceneObject? FrameTrans { get; } = MainView.sceneViewHolder.zodizi?.FindDeep("waimai");

    public SceneObject? reddotTrans => FrameTrans?.Find("redpoint");
}
