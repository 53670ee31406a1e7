using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

/// <summary>Shows tasks in rows. A row's button leads to where the task is done, or hands out its reward.</summary>
public class TaskScrollAdapter : Adapter<TaskOutput>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        SetViewData(itemView, dataList![position]);
        return itemView;
    }

    protected virtual void SetViewData(SceneObject row, TaskOutput task)
    {
        var body = row.Need("Body");
        body.Need<Text>("title").Text = task.content;
        body.Need<Image>("about").Picture = Rules.PictureOf(task);
        body.Need("progress").ShowProgress(task.currentNum, task.needNum);

        foreach (var (i, slot) in body.Need("rewards").Children.Index())
        {
            slot.ActiveSelf = i < task.rewards.Count;
            if (slot.ActiveSelf)
                slot.ShowGoods(task.rewards[i].type, task.rewards[i].id, task.rewards[i].num);
        }

        body.Need("go").ActiveSelf = task.state == TaskState.None;
        body.Need("get").ActiveSelf = task.state == TaskState.Completed;
        body.Need("completed").ActiveSelf = task.state == TaskState.Received;
        SelfFunction.AddClickListener(body.Need<Button>("go"), () => TaskWay.Go(task), SoundAudio3DEnum.System_ClickSound);
        SelfFunction.AddClickListener(body.Need<Button>("get"), () => Take(row, task), SoundAudio3DEnum.Task_Reward);
    }

    /// <summary>Called when the reward of a task of the shop is taken.</summary>
    protected virtual void OnPlayAnimation(SceneObject row, TaskOutput task) { }

    /// <summary>Puts the rewards into the bag, and lets the player see them.</summary>
    protected virtual void HandOut(SceneObject row, TaskOutput task)
    {
        BigRewardCommand.GetReward(task.rewards);
        SendDisposableCommand<GetRewardSmallDialogCommand>(task.rewards);
    }

    /// <summary>
    /// Pays a task's reward and marks the task as paid in the same frame. A game that ended in between would pay it again.
    /// </summary>
    private void Take(SceneObject row, TaskOutput task)
    {
        task.state = TaskState.Received;
        SetViewData(row, task);

        if (task.taskStyle == TaskStyle.Shop)
            Rules.CheckNextBaseCount(task.id);

        HandOut(row, task);

        if (task.taskStyle == TaskStyle.Shop)
            OnPlayAnimation(row, task);

        SendDisposableCommand<CompleteTaskCommand>(task);
    }
}
