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
    /// <summary>The hall's open tasks: those of the day, then those that the game days brought.</summary>
    public sealed class TaskDialog : Zodizi.BaseDialog
    {
        private const float GiftTime = 1.5f;

        private ClaimList<ListedTask> tasks = null!;

        public Template getGiftItem { get; set; } = null!;

        protected override void OnDialogAwake() => AddClick_Close("btnClose");

        /// <summary>Lists a task that is open.</summary>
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
            tasks = new(Object.Need<RowsView>("ScrollView"), [], (row, task) => row.Get<TaskItemController>()!.InitData(task, Receive, Go));
            ShowHint();
            foreach (var (index, task) in GameRule.Task.CheckDailyTask().Index()) AddTaskItem(task, StatisticsParseType.DailyTask, index + 1);
            var ofLevels = GameRule.Task.CheckLevelTask().OrderBy(task => ClaimRows.Urgency(task.currentNum, task.needNum));
            foreach (var (index, task) in ofLevels.Index()) AddTaskItem(task, StatisticsParseType.LevelTask, index + 1);
        }

        private void ShowHint() => Object.Need("img").ActiveSelf = tasks.Entries.Count == 0;

        private void Go(ListedTask listed)
        {
            MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, listed.Task.redirectType);
            Dismiss();
        }

        private void Receive(ListedTask listed)
        {
            var (task, record) = (listed.Task, ResourceManager.Instance.Task!);
            task.state = TaskOutput.Rewarded;
            if (!listed.IsDaily)
            {
                ClientDefineFunction.AddStar(ResourceManager.Instance.PlayerData!, task.reward, autosave: true);
                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
            }
            switch (listed.Type)
            {
                case StatisticsParseType.MainTask when ClientDefineFunction.NextMainTask(record) is { id.Length: > 0 } next:
                    tasks.Entries[tasks.Entries.IndexOf(listed)] = listed with { Task = next };
                    tasks.Refresh();
                    return;
                case StatisticsParseType.DailyTask: ClientDefineFunction.NextDailyTask(record, listed.Index); break;
                case StatisticsParseType.LevelTask: ClientDefineFunction.NextLevelTask(record, task.id); break;
            }
            tasks.Refresh();
            tasks.SlideOut(listed, ShowHint);
            if (listed.Type != StatisticsParseType.MainTask) ShowGift(listed);
        }

        private void ShowGift(ListedTask listed)
        {
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_ShopGoodsSound);
            var gift = getGiftItem.Make(Object);
            gift.Draw("GameObject/img", listed.RewardPicture);
            gift.Write("GameObject/countBg/Text", $"{listed.Task.reward}");
            After(GiftTime, gift.Destroy);
        }
    }

    /// <param name="Type">As in <see cref="StatisticsParseType"/>.</param>
    /// <param name="Index">Its place among those of its type, from 1.</param>
    internal sealed record ListedTask(TaskOutput Task, int Type, int Index)
    {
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

    public sealed class TaskItemController : Component
    {
        private Action? receive;
        private Action? go;

        private SceneObject Panel => Object.Need("mainPanel");

        internal void InitData(ListedTask listed, Action<ListedTask> received, Action<ListedTask> going)
        {
            var (task, kind) = (listed.Task, listed.IsDaily ? "daily" : "main");
            (receive, go) = (() => received(listed), () => going(listed));
            Panel.Draw("iconPanel/img", listed.Picture);
            Panel.Draw("iconPanel/type", Function.Vantor.LoadSprite($"Sprites/Task/{kind}Type"));
            Panel.Draw("type", Function.Vantor.LoadSprite($"Sprites/Task/{kind}Bg"));
            Panel.Write("type/Text", listed.IsDaily ? "日常" : "主线");
            Panel.Write("content", task.content);
            Panel.Draw("rewardPanel/Image", listed.RewardPicture);
            Panel.Write("rewardPanel/count", $"x{task.reward}");
            Panel.ShowTaskProgress(task.currentNum, task.needNum);
            Panel.Need("buttonPanel/go").ActiveSelf = task.state == TaskOutput.Running;
            Panel.Need("buttonPanel/receive").ActiveSelf = task.state == TaskOutput.Completed;
            Panel.Need("buttonPanel/completed").ActiveSelf = task.state == TaskOutput.Rewarded;
        }

        protected override void Created()
        {
            Panel.Need<Button>("buttonPanel/go").Clicked.Add(() => go?.Invoke());
            Panel.Need<Button>("buttonPanel/receive").Clicked.Add(() => receive?.Invoke());
        }
    }
}
