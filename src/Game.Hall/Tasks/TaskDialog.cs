using ClientDefine;
using Engine;
using KVX;
using static Definition.Store;

namespace Review
{
    /// <summary>Lists the hall's open tasks: first those of the day, then those of certain game days.</summary>
    public sealed class TaskDialog : Zodizi.BaseDialog
    {
        private const float GiftTime = 1.5f, UseTime = 2.5f;

        private ClaimList<ListedTask> tasks = null!;
        private string listedDay = "";

        private static ResourceManager Records => ResourceManager.Instance;

        public Template getGiftItem { get; set; } = null!;

        protected override void OnDialogAwake() => AddClick_Close("btnClose");

        /// <summary>Adds an open task to the list.</summary>
        /// <param name="type">Main, daily or of a level, as in <see cref="StatisticsParseType"/>.</param>
        /// <param name="index">Its place among those of its type, from 1.</param>
        public void AddTaskItem(TaskOutput? task, int type, int index)
        {
            if (task is not { id.Length: > 0 } || task.state == TaskOutput.Rewarded)
                return;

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

        /// <summary>Lists the tasks of a new day.</summary>
        protected override void OnHourBegan()
        {
            GameRule.Task.CheckDailyTask();
            if (Records.Task!.dailyTimestamp == listedDay)
                return;

            tasks.Entries.Clear();
            AddTaskList();
            tasks.Refresh();
            ShowHint();
        }

        private void AddTaskList()
        {
            foreach (var (index, task) in GameRule.Task.CheckDailyTask().Index())
                AddTaskItem(task, StatisticsParseType.DailyTask, index + 1);

            var ofLevels = GameRule.Task.CheckLevelTask().OrderBy(task => ClaimRows.Urgency(task.currentNum, task.needNum));
            foreach (var (index, task) in ofLevels.Index())
                AddTaskItem(task, StatisticsParseType.LevelTask, index + 1);

            listedDay = Records.Task!.dailyTimestamp;
        }

        private void ShowHint() => Object.Need("img").ActiveSelf = tasks.Entries.Count == 0;

        private void Fill(TaskItemController row, ListedTask task)
        {
            row.InitData(task);
            row.SetCallClose(Dismiss);
            row.SetCallShowGift((picture, count) => ShowGift(picture, count, task.Reward));
            row.SetCallMove(() => tasks.SlideOut(task, ShowHint));
        }

        private void ShowGift(Picture? mSprite, int mCount, Reward reward)
        {
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_ShopGoodsSound);
            var gift = getGiftItem.Make(Object);
            gift.Draw("GameObject/img", mSprite);
            gift.Write("GameObject/countBg/Text", $"{mCount}");
            After(GiftTime, gift.Destroy);

            // Players who have never met this helper of the board learn here what it is.
            if (reward.Use.Length > 0)
                ToastAnimTool2.ShowTip(Object, $"{reward.Name}：{reward.Use}", UseTime);
        }
    }
}

public static class TaskDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.TaskDialog ShowTaskDialog() => dialogs._NewDialog<Review.TaskDialog>("Prefabs/ZodiziHouse/Task/TaskDialog");
    }
}
