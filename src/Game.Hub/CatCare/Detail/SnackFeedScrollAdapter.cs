using Engine;

namespace Davo3VScene;

/// <summary>The chosen snacks, on the tray beside the cat.</summary>
public sealed class SnackFeedScrollAdapter : KVX.Adapter<SnacksViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        itemView.Need<Image>("img").Picture = dataList![position].imgSprite;
        return itemView;
    }
}
