using Dialog3D;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;
using Define = Dialog3D.Define;
using Rules = KVX.Rule.Task;

/// <summary>The tasks of the first seven days.</summary>
public sealed class OpenActivityUIMediator : BaseDialogMediator<OpenActivityUI>
{
    private readonly OpenActivityRewardScrollAdapter mRewardScrollAdapter = new();
    private readonly OpenActivityToggleScrollAdapter mToggleScrollAdapter = new();
    private readonly OpenActivityTaskScrollAdapter mTaskScrollAdapter = new();
    private readonly OpenTaskTimerTool mTimer = new();

    private static OpenActivityProxy SevenDays => ProxyCollection.openProxy;

    private OpenActivityUI.ViewHolder holder => view.viewHolder;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.OpenActivity_SetScrollView_Reward] = told => Fill(mRewardScrollAdapter, told),
        [Define.Notify.OpenActivity_SetScrollView_Toggle] = ShowDays,
        [Define.Notify.OpenActivity_SetScrollView_Task] = told => Fill(mTaskScrollAdapter, told),
        [Define.Notify.OpenActivity_Progress] = told => ShowProgress(((string)told.Body!).Split(',')),
        [Define.Notify.OpenActivity_CatName] = told => holder.labelText.Text = "完成7日任务即送猫咪" + told.Body,
        ["Update_Task"] = told => OnTaskReceived(told.Body),
        [Define.Notify.Task_Close] = _ => Dismiss(),
        [ProConst.Notify.Notify_UpdateTaskTip] = _ => FollowTasks(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(holder.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddGridAdapter(holder.rewardScrollView, mRewardScrollAdapter);
        view.AddGridAdapter(holder.toggleScrollView, mToggleScrollAdapter);
        view.AddGridAdapter(holder.taskScrollView, mTaskScrollAdapter);
        mTimer.OnUpdateTime(left => holder.remainTimeText.Text = left);
        mTimer.Start();
        SendDisposableCommand<InitOpenDayRewardCommand>();
        SendDisposableCommand<InitOpenDayToggleLabelCommand>();
        SendDisposableCommand<InitOpenDayProgressCommand>();
        ShowAfterwards();
        Help.Add(holder.helpTrans, HelpPlace.OpenActivity);
    }

    public override void OnRemove()
    {
        mTimer.StopTimer();
        base.OnRemove();
    }

    public override void Dismiss()
    {
        RedDot.CalculateChildReddot(RedDot.DesktopPlace.Open7Day);
        Broadcast.Send(RedDot.Hide, RedDot.DesktopPlace.Open7Day);
        base.Dismiss();
    }

    private static void Fill<T>(Adapter<T> adapter, INotification told)
    {
        adapter.dataList = (List<T>)told.Body!;
        adapter.NotifyDataChanged();
    }

    private void ShowDays(INotification told)
    {
        Fill(mToggleScrollAdapter, told);
        mToggleScrollAdapter.ShowTasks();
        mTimer.OnUnlockDay(mToggleScrollAdapter.Unlock);
    }

    /// <summary>Guests go on coming while the dialog is open, and rewards that are taken here may complete tasks of other days.</summary>
    private void FollowTasks()
    {
        mToggleScrollAdapter.ShowTasks();
        mToggleScrollAdapter.CheckReddots();
        ShowAfterwards();
    }

    /// <summary>The tasks and their rewards outlast the festival, which nobody would guess from a clock that stands at zero.</summary>
    private void ShowAfterwards() => holder.afterwards.ActiveSelf = SevenDays.GetRemainTime() <= 0
        && (Rules.GetOpen7DayTask(day: 0).Exists(task => task.state != TaskState.Received)
            || Rules.Get7DayTaskBoxReward().Exists(box => box.flowerState != TaskState.Received));

    private void ShowProgress(string[] counts) => holder.progressBar.ShowProgress(Cell.Number(counts[0]), Cell.Number(counts[1]));

    private void OnTaskReceived(object? style)
    {
        if (style is not TaskStyle.Open7Day)
            return;

        SendDisposableCommand<InitOpenDayRewardCommand>();
        SendDisposableCommand<InitOpenDayProgressCommand>();
        mToggleScrollAdapter.CheckReddot(mToggleScrollAdapter.mSelectedDay);
    }
}
