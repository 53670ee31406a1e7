using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;
using static Definition.Store;

public sealed partial class DialogManager
{
    public Review.TaskDialog ShowTaskDialog() => _NewDialog<Review.TaskDialog>("Prefabs/ZodiziHouse/Task/TaskDialog");
}

namespace Review
{
    /// <summary>Lists the hall's open tasks: first those of the day, then those of certain game days.</summary>
    public sealed class TaskDialog : Zodizi.BaseDialog
    {
        private const float GiftTime = 1.5f;

        private ClaimList<ListedTask> tasks = null!;
        private string listedDay = "";

        public Template getGiftItem { get; set; } = null!;

        protected override void OnDialogAwake() => AddClick_Close("btnClose");

        /// <summary>Adds an open task to the list.</summary>
        /// <param name="type">Main, daily or of a level, as in <see cref="StatisticsParseType"/>.</param>
        /// <param name="index">Its place among those of its type, from 1.</param>
        public void AddTaskItem(TaskOutput? task, int type, int index)
        {
            if (task is not { id.Length: > 0 } || task.state == TaskOutput.Rewarded) return;
            tasks.Entries.Add(new(task, type, index));
            tasks.Refresh();
            ShowHint();
        }

        protected override void OnDialogStart()
        {
            tasks = new(Object.Need<RowsView>("ScrollView"), [], (row, task) => Fill(row.Get<TaskItemController>()!, task));
            ShowHint();
            AddTaskList();
        }

        /// <summary>Lists the tasks of a new day. Those that were done the day before stay until their reward is taken.</summary>
        protected override void OnHourBegan()
        {
            GameRule.Task.CheckDailyTask();
            if (ResourceManager.Instance.Task!.dailyTimestamp == listedDay) return;
            tasks.Entries.RemoveAll(listed => !listed.IsDaily || listed.Task.state == TaskOutput.Running);
            AddTaskList();
            tasks.Refresh();
            ShowHint();
        }

        private void AddTaskList()
        {
            foreach (var (index, task) in GameRule.Task.CheckDailyTask().Index())
                AddTaskItem(task, StatisticsParseType.DailyTask, index + 1);
            var ofLevels = GameRule.Task.CheckLevelTask().OrderBy(task => ClaimRows.Urgency(task.currentNum, task.needNum));
            foreach (var (index, task) in ofLevels.Index()) AddTaskItem(task, StatisticsParseType.LevelTask, index + 1);
            listedDay = ResourceManager.Instance.Task!.dailyTimestamp;
        }

        private void ShowHint() => Object.Need("img").ActiveSelf = tasks.Entries.Count == 0;

        private void Fill(TaskItemController row, ListedTask task)
        {
            row.InitData(task);
            row.SetCallClose(Dismiss);
            row.SetCallShowGift(ShowGift);
            row.SetCallMove(() => tasks.SlideOut(task, ShowHint));
        }

        private void ShowGift(Picture? mSprite, int mCount)
        {
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_ShopGoodsSound);
            var gift = getGiftItem.Make(Object);
            gift.Draw("GameObject/img", mSprite);
            gift.Write("GameObject/countBg/Text", $"{mCount}");
            After(GiftTime, gift.Destroy);
        }
    }

    /// <param name="type">As in <see cref="StatisticsParseType"/>.</param>
    /// <param name="index">Its place among those of its type, from 1.</param>
    internal sealed class ListedTask(TaskOutput task, int type, int index)
    {
        public TaskOutput Task { get; set; } = task;

        public int Type => type;

        public int Index => index;

        public bool IsDaily => Type == StatisticsParseType.DailyTask;

        public Picture? Picture
        {
            get
            {
                string mark = Type switch { StatisticsParseType.MainTask => "", StatisticsParseType.DailyTask => "D", _ => "M" };
                string icon = ClientDefine.Constant.TASK_IMAGE_ID.GetValueOrDefault(mark + Task.id, "");
                return mark == "M" ? ResourceManager.GameStore.LoadNewTaskPicture(icon) : ResourceManager.GameStore.LoadTaskPicture(icon);
            }
        }

        public Picture? RewardPicture => (IsDaily ? Ware.Goods : Ware.Star).PictureOf(Task.dailyRewardId);
    }

    /// <summary>A row with a task and its progress. A finished task has a button for its reward.</summary>
    public sealed class TaskItemController : Component
    {
        private ListedTask listed = null!;
        private CallClose? mCallClose;
        private CallShowGift? mCallShowGift;
        private Action? move;

        public delegate void CallClose();

        public delegate void CallShowGift(Picture? mSprite, int mCount);

        private static Store.Task Record => ResourceManager.Instance.Task!;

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
            Panel.Draw("rewardPanel/Image", listed.RewardPicture);
            Panel.Write("rewardPanel/count", $"x{Task.reward}");
            Panel.ShowTaskProgress(Task.currentNum, Task.needNum);
            Panel.Need("buttonPanel/go").ActiveSelf = Task.state == TaskOutput.Running;
            Panel.Need("buttonPanel/receive").ActiveSelf = Task.state == TaskOutput.Completed;
            Panel.Need("buttonPanel/completed").ActiveSelf = Task.state == TaskOutput.Rewarded;
        }

        public void OnClickGo()
        {
            MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, Task.redirectType);
            mCallClose?.Invoke();
        }

        public void OnClickMainReceive() => Receive(() =>
        {
            TakeStars();
            if (ClientDefineFunction.NextMainTask(Record) is { id.Length: > 0 } next) listed.Task = next;
            else MoveItem();
        });

        public void OnClickDailyReceive() => Receive(() =>
        {
            if (IsOfToday) ClientDefineFunction.NextDailyTask(Record, listed.Index);
            else ResourceManager.GameStore.BuyTemporaryGoods(Task.dailyRewardId, 1, pAutoSave: true);
            MoveItem();
            mCallShowGift?.Invoke(listed.RewardPicture, Task.reward);
        });

        public void OnClickLevelReceive() => Receive(() =>
        {
            TakeStars();
            ClientDefineFunction.NextLevelTask(Record, Task.id);
            MoveItem();
            mCallShowGift?.Invoke(listed.RewardPicture, Task.reward);
        });

        public void MoveItem() => move?.Invoke();

        protected override void Created()
        {
            Panel.Need<Button>("buttonPanel/go").Clicked.Add(OnClickGo);
            Panel.Need<Button>("buttonPanel/receive").Clicked.Add(() =>
            {
                switch (listed.Type)
                {
                    case StatisticsParseType.MainTask: OnClickMainReceive(); break;
                    case StatisticsParseType.DailyTask: OnClickDailyReceive(); break;
                    default: OnClickLevelReceive(); break;
                }
            });
        }

        /// <summary>Pays the reward of a task. A second call does nothing.</summary>
        private void Receive(Action pay)
        {
            if (Task.state == TaskOutput.Rewarded) return;
            Task.state = TaskOutput.Rewarded;
            pay();
            SetPicture();
        }

        private void TakeStars()
        {
            ClientDefineFunction.AddStar(ResourceManager.Instance.PlayerData!, Task.reward, autosave: true);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
        }
    }
}
