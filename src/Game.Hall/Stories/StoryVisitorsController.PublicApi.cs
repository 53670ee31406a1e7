using System.Numerics;
using Engine;
using KVX;

namespace StoryScene;

public sealed partial class StoryVisitorsController
{
    /// <summary>Makes a counter like the one in the story's scene.</summary>
    [PublicAPI]
    public SceneObject AttachBottomUI()
    {
        var bar = World.Templates.Make("Prefabs/Review/Page/ZodiziStory/BottomUI", mRootUI);
        VantorFunction.ResetOrderAndLayer(bar, mRootUI!.Layer, 2);
        bar.LocalPosition = new Vector3(-1.8f, -8.69f, 2);
        return bar;
    }
}
