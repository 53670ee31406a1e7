using Engine;
using Gloabal;
using KVX;
using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

/// <summary>The boxes of the festival. Each received task gives a flower, and a number of flowers opens a box.</summary>
public sealed class OpenActivityRewardScrollAdapter : Adapter<OpenActivityRewardOutput>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var box = dataList![position];
        var goods = itemView.Need("Reward");
        var cat = itemView.Need("Cat");
        goods.ActiveSelf = !box.isCat;
        cat.ActiveSelf = box.isCat;
        if (box.isCat) ShowCat(cat, box.reward.id);
        else goods.ShowGoods(box.reward.type, box.reward.id, box.reward.num);
        itemView.Need<Image>("quality").ShowQuality(box.quality);
        itemView.Need<Text>("Flower/num").Text = $"{box.flowerNum}";
        itemView.Need("Flower").ActiveSelf = box.flowerState == TaskState.None;
        itemView.Need("getButton").ActiveSelf = box.flowerState == TaskState.Completed;
        itemView.Need("complete").ActiveSelf = box.flowerState == TaskState.Received;
        SelfFunction.AddClickListener(itemView.Need<Button>("getButton"), () => Take(position));
        return itemView;
    }

    private void ShowCat(SceneObject panel, string id)
    {
        panel.Need<Image>("Image").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Cat, id, "B");
        SendNotification(Define.Notify.OpenActivity_CatName, Rule.GetGoodsDetailInfo((int)GoodsBigType.Cat, id).name);
        SelfFunction.AddClickListener(panel.Get<Button>(), () => SendInstanceCommand<ShowDialogCommand>(
            Davo3VScene.Define.UI.CatDetailDialog, new Davo3VScene.CatDetailInputData { catId = id }), SoundAudio3DEnum.Dialog_Open);
    }

    private void Take(int position)
    {
        var box = dataList![position];
        if (box.flowerState != TaskState.Completed) return;
        BigRewardCommand.GetReward(box.reward, useUnlockMenu: true);
        ProxyCollection.openProxy.data!.rewardStateList[box.idx] = true;
        ProxyCollection.openProxy.Save();
        box.flowerState = TaskState.Received;
        NotifyDataChanged(position);
        if (box.isCat) SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewCat, box.reward.id);
        else SendDisposableCommand<GetRewardSmallDialogCommand>(new List<BigRewardOutput> { box.reward });
    }
}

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
        if (!isLocked) Rules.GenerateOpen7DayTask(mSelectedDay);
        var tasks = Rules.GetOpen7DayTask(mSelectedDay);
        tasks.ForEach(task => task.isLocked = isLocked);
        SendNotification(Define.Notify.OpenActivity_SetScrollView_Task, tasks);
    }

    public void Unlock(int day)
    {
        if (dataList?.Find(tab => tab.day == day) is not { } begun) return;
        begun.isLocked = false;
        Rules.GenerateOpen7DayTask(day);
        CheckReddot(day);
        if (day == mSelectedDay) ShowTasks();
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

public sealed class OpenActivityTaskScrollAdapter : TaskScrollAdapter
{
    protected override void SetViewData(SceneObject row, TaskOutput task)
    {
        base.SetViewData(row, task);
        row.Need<Button>("Body/get").Interactive = row.Need<Button>("Body/go").Interactive = !task.isLocked;
    }
}
