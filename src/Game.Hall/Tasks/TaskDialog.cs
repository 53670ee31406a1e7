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

        protected override void OnDialogStart()
        {
            var ofLevels = GameRule.Task.CheckLevelTask().OrderBy(task => ClaimRows.Urgency(task.currentNum, task.needNum))
                .Select(task => new ListedTask(task, Daily: 0));
            var ofTheDay = GameRule.Task.CheckDailyTask().Select((task, index) => new ListedTask(task ?? new(), Daily: index + 1));
            var open = ofTheDay.Concat(ofLevels).Where(listed => listed.Task.id.Length > 0 && listed.Task.state != TaskOutput.Rewarded);
            tasks = new(Object.Need<RowsView>("ScrollView"), open, (row, task) => row.Get<TaskItemController>()!.InitData(task, Receive, Go));
            ShowHint();
        }

        private void ShowHint() => Object.Need("img").ActiveSelf = tasks.Entries.Count == 0;

        private void Go(ListedTask listed)
        {
            MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, listed.Task.redirectType);
            Dismiss();
        }

        private void Receive(ListedTask listed)
        {
            var records = ResourceManager.Instance;
            listed.Task.state = TaskOutput.Rewarded;
            if (listed.IsDaily)
            {
                ClientDefineFunction.NextDailyTask(records.Task!, listed.Daily);
            }
            else
            {
                ClientDefineFunction.AddStar(records.PlayerData!, listed.Task.reward, autosave: true);
                ClientDefineFunction.NextLevelTask(records.Task!, listed.Task.id);
                MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR);
            }
            tasks.Refresh();
            tasks.SlideOut(listed, ShowHint);
            ShowGift(listed);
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

    /// <param name="Daily">1 or 2 for the tasks of the day, else 0.</param>
    internal sealed record ListedTask(TaskOutput Task, int Daily)
    {
        public bool IsDaily => Daily > 0;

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
            string icon = ClientDefine.Constant.TASK_IMAGE_ID.GetValueOrDefault((listed.IsDaily ? "D" : "M") + task.id, "");
            Panel.Draw("iconPanel/img", listed.IsDaily ? ResourceManager.GameStore.LoadTaskPicture(icon) : ResourceManager.GameStore.LoadNewTaskPicture(icon));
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
