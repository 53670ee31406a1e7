using Dialog3D;
using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>What a level of the shop still asks for, as its page lists it.</summary>
public sealed class TaskScrollAdapter : Adapter<TaskViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var task = dataList![position];
        bool isSecret = task is { count: 0, maxCount: 0 }, isDone = !isSecret && task.count == task.maxCount;
        itemView.Need<Text>("Text").Text = task.name;
        itemView.Need("open").ActiveSelf = !isDone;
        itemView.Need("done").ActiveSelf = isDone;

        string? inPlaceOfCount = isSecret ? "?????"
            : isDone ? "已完成"
            : null;
        itemView.Need("progressBg").ShowProgress(task.count, task.maxCount, inPlaceOfCount);

        var go = itemView.Need<Button>("go");
        go.Object.ActiveSelf = task.Open != null;
        SelfFunction.AddClickListener(go, () => TaskWay.Follow(task.Open!), SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }
}
