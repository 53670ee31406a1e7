using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;
using static Definition.Store;

namespace Review;

/// <summary>A row with a task and its progress. A finished task has a button for its reward.</summary>
public sealed class TaskItemController : Component
{
    private ListedTask listed = null!;
    private CallClose? mCallClose;
    private CallShowGift? mCallShowGift;
    private Action? move;

    private static ResourceManager Records => ResourceManager.Instance;

    public delegate void CallClose();

    public delegate void CallShowGift(Picture? mSprite, int mCount);

    private static Store.Task Record => Records.Task!;

    private SceneObject Panel => Object.Need("mainPanel");

    private TaskOutput Task => listed.Task;

    /// <summary>
    /// False for a daily task that was listed before midnight. Another task has its place in the record by then, which must stay open.
    /// </summary>
    private bool IsOfToday => listed.Index == 1
        ? Record.daily1Progress == Task.id && Record.daily1State == TaskOutput.Completed
        : Record.daily2Progress == Task.id && Record.daily2State == TaskOutput.Completed;

    internal void InitData(ListedTask task)
    {
        listed = task;
        SetPicture();
    }

    /// <summary>Sets what runs when the player goes to the place of the task.</summary>
    public void SetCallClose(CallClose callback) => mCallClose = callback;

    /// <summary>Sets what shows the reward of a daily task or a level task.</summary>
    public void SetCallShowGift(CallShowGift callback) => mCallShowGift = callback;

    /// <summary>Sets what removes the task from the list, even when another row shows it by then.</summary>
    public void SetCallMove(Action callback) => move = callback;

    public void SetPicture()
    {
        string kind = listed.IsDaily ? "daily" : "main";
        Panel.Draw("iconPanel/img", listed.Picture);
        Panel.Draw("iconPanel/type", Function.Vantor.LoadSprite($"Sprites/Task/{kind}Type"));
        Panel.Draw("type", Function.Vantor.LoadSprite($"Sprites/Task/{kind}Bg"));
        Panel.Write("type/Text", listed.IsDaily ? "日常" : "主线");
        Panel.Write("content", Task.content);
        Panel.Draw("rewardPanel/Image", listed.Reward.Picture);
        Panel.Write("rewardPanel/count", $"x{Task.reward}");
        Panel.Need("until").ActiveSelf = listed.IsDaily && Task.state != TaskOutput.Rewarded;
        Panel.Write("until", Task.state == TaskOutput.Running ? "今天内完成" : "今天内领取");
        Panel.ShowTaskProgress(Task.currentNum, Task.needNum);
        Panel.Need("buttonPanel/go").ActiveSelf = Task.state == TaskOutput.Running;
        Panel.Need("buttonPanel/receive").ActiveSelf = Task.state == TaskOutput.Completed;
        Panel.Need("buttonPanel/completed").ActiveSelf = Task.state == TaskOutput.Rewarded;
    }

    public void OnClickGo()
    {
        // Only a task that names something needs more than a place.
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, Task.thing.Length > 0 ? Task : Task.redirectType);
        mCallClose?.Invoke();
    }

    public void OnClickMainReceive() => Receive(() =>
    {
        TakeStars();
        if (ClientDefineFunction.NextMainTask(Record) is { id.Length: > 0 } next)
            listed.Task = next;
        else
            MoveItem();
    });

    public void OnClickDailyReceive() => Receive(() =>
    {
        MoveItem();
        if (!IsOfToday)
            return;

        ClientDefineFunction.NextDailyTask(Record, listed.Index);
        mCallShowGift?.Invoke(listed.Reward.Picture, Task.reward);
    });

    public void OnClickLevelReceive() => Receive(() =>
    {
        TakeStars();
        ClientDefineFunction.NextLevelTask(Record, Task.id);
        MoveItem();
        mCallShowGift?.Invoke(listed.Reward.Picture, Task.reward);
    });

    public void MoveItem() => move?.Invoke();

    protected override void Created()
    {
        Panel.Need<Button>("buttonPanel/go").Clicked.Add(OnClickGo);
        Panel.Need<Button>("buttonPanel/receive").Clicked.Add(() =>
        {
            switch (listed.Type)
            {
                case StatisticsParseType.MainTask:
                    OnClickMainReceive();
                    break;
                case StatisticsParseType.DailyTask:
                    OnClickDailyReceive();
                    break;
                default:
                    OnClickLevelReceive();
                    break;
            }
        });
    }

    /// <summary>Pays the reward of a task. A second call does nothing.</summary>
    private void Receive(Action pay)
    {
        if (Task.state == TaskOutput.Rewarded)
            return;

        Task.state = TaskOutput.Rewarded;
        pay();
        SetPicture();
    }

    private void TakeStars()
    {
        ClientDefineFunction.AddStar(Records.PlayerData!, Task.reward, autosave: true);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
    }
}
