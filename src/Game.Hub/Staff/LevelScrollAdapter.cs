using Engine;
using KVX;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>The levels that drop a material. A tap opens the preparation of a level over the hub.</summary>
public sealed class LevelScrollAdapter : Adapter<LevelViewData>
{
    public int GetIndex(string level) => dataList?.FindIndex(row => row.id == level) ?? -1;

    /// <summary>Marks a level's plays of the day as used up, and returns its row or -1.</summary>
    public int SetNoCount(string level)
    {
        int index = GetIndex(level);
        dataList?.ElementAtOrDefault(index)?.hasCount = false;
        return index;
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var level = dataList![position];
        itemView.Need<Text>("num").Text = $"{level.bigLevel}-{level.smallLevel}";
        itemView.Need<Text>("name").Text = level.name;
        itemView.Need("Button/bg/Image").ActiveSelf = !level.hasCount;

        var touchArea = itemView.Need<Button>("touchArea");
        touchArea.Object.ActiveSelf = level.hasCount;
        SelfFunction.AddClickListener(
            touchArea, () => SceneNews.StartLevel4Task(touchArea.Object, level.map, level.bigLevel, level.smallLevel));
        return itemView;
    }
}
