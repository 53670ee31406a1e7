using Engine;
using KVX;
using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

/// <summary>The tabs of the seven days. A day that hasn't come shows its tasks, but they don't count yet.</summary>
public sealed class OpenActivityToggleScrollAdapter : Adapter<OpenActivityToggleOutput>
{
    public int mSelectedDay { get; private set; } = ProxyCollection.openProxy.GetDefualtLabel();

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var tab = dataList![position];
        var toggle = itemView.Get<Toggle>()!;
        itemView.Name = $"day{tab.day}";
        itemView.Need<Text>("label").Text = tab.title;
        itemView.Need("lock").ActiveSelf = tab.isLocked && tab.day != mSelectedDay;
        itemView.Need("lock2").ActiveSelf = tab.isLocked && tab.day == mSelectedDay;
        itemView.Need("reddot").ActiveSelf = !tab.isLocked && tab.showReddot;
        toggle.Changed.Clear();
        toggle.SetQuietly(tab.day == mSelectedDay);
        toggle.Changed.Add(_ => Select(tab.day));
        return itemView;
    }

    public void ShowTasks()
    {
        bool isLocked = dataList![mSelectedDay - 1].isLocked;
        if (!isLocked)
            Rules.GenerateOpen7DayTask(mSelectedDay);

        var tasks = Rules.GetOpen7DayTask(mSelectedDay);
        tasks.ForEach(task => task.isLocked = isLocked);
        SendNotification(Define.Notify.OpenActivity_SetScrollView_Task, tasks);
    }

    public void Unlock(int day)
    {
        if (dataList?.Find(tab => tab.day == day) is not { } begun)
            return;

        begun.isLocked = false;
        CheckReddot(day);
        if (day == mSelectedDay)
            ShowTasks();
    }

    public void CheckReddot(int day)
    {
        dataList![day - 1].showReddot = HasReward(day);
        NotifyDataChanged(day - 1);
    }

    /// <summary>Redraws the tabs whose dot has changed.</summary>
    public void CheckReddots() =>
        dataList!.FindAll(tab => tab.showReddot != HasReward(tab.day)).ForEach(tab => CheckReddot(tab.day));

    private static bool HasReward(int day) => Rules.GetCompleted7DayTask(day).Count > 0;

    private void Select(int day)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        mSelectedDay = day;
        NotifyDataChanged();
        ShowTasks();
    }
}
