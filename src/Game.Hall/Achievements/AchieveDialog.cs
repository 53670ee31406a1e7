using System.Numerics;
using ClientDefine;
using Dialog3D;
using Engine;
using KVX;
using static Definition.Store;

public sealed partial class DialogManager
{
    public Review.AchieveDialog ShowAchieveDialog() =>
        _NewDialog_TopMode<Review.AchieveDialog>("Prefabs/ZodiziHouse/Achieve/AchieveDialog");
}

namespace Review
{
    /// <summary>Lists the achievements of the hall, each with the first level whose reward isn't taken yet.</summary>
    public sealed class AchieveDialog : Zodizi.BaseDialog
    {
        private const float CoinsArriveAfter = 1;
        private const float NextLevelAfter = 0.4f;

        // The list holds only the types of achievements, as claiming one also changes the achievement for coins.
        private ClaimList<AchievementType> list = null!;
        private int total;

        private Purse frameTop => Object.Need<Purse>("Frame_Top");

        protected override void OnDialogAwake() => AddClick_Close("Frame/btnClose");

        protected override void OnDialogStart()
        {
            var types = GameRule.Task.CheckAchievement().OrderBy(level => level.isAllComplete)
                .ThenBy(level => ClaimRows.Urgency(level.currentNum, level.needNum)).Select(level => level.type);
            list = new(Object.Need<RowsView>("Frame/ScrollView"), types, AddAchieveItem);
            total = list.Entries.Count;
            ShowCoins();
            ShowCount();
        }

        private void ShowCoins() => frameTop.Show(coins: true, stars: false);

        private void ShowCount() =>
            Object.Write("Frame/count/Text", $"{GameRule.Task.CheckAchievement().Count(level => level.isAllComplete)}/{total}");

        private void AddAchieveItem(SceneObject row, AchievementType type)
        {
            var item = row.Get<AchieveItemController>()!;
            item.InitData(GameRule.Task.GetAchievementOutput($"{(int)type}")!);
            item.SetCallCoinFlyRefresh(FlyCoin);
            item.SetCallRefresh(next => ShowNext(type, next));
        }

        private void ShowNext(AchievementType type, AchievementOutput? next)
        {
            if (next == null)
            {
                list.Entries.Remove(type);
                list.Refresh();
                return;
            }
            After(NextLevelAfter, () =>
            {
                list.Refresh();
                ShowCount();
                if (next.isAllComplete) list.SlideOut(type, gone: () => list.Entries.Add(type));
            });
        }

        private void FlyCoin(int coins, Vector3 from)
        {
            var flight = new FlyMoneyInfo
            {
                money = new(Gloabal.MoneyType.Gold, coins),
                fromPosition = from,
                posMode = 1,
                startScale = 0.6f
            };
            AnimationUtil.FlyNum(Object, flight, frameTop.Object.Need("btn_goldcoin/icon").Position);
            After(CoinsArriveAfter, ShowCoins);
        }
    }

    public sealed class AchieveItemController : Component
    {
        private const float Blink = 0.1f;

        private AchievementOutput achieveData = new();
        private CallRefresh? mCallRefresh;
        private CallCoinFlyRefresh? mCallCoinFlyRefresh;

        // True from the moment a reward is claimed until the achievement's next level is shown.
        private bool isClaimed;

        /// <param name="next">The next level; null when the achievement doesn't exist any more.</param>
        public delegate void CallRefresh(AchievementOutput? next);

        public delegate void CallCoinFlyRefresh(int coins, Vector3 from);

        private SceneObject Panel => Object.Need("mainPanel");

        private SceneObject Buttons => Panel.Need("buttonPanel");

        public void InitData(AchievementOutput level)
        {
            achieveData = level;
            isClaimed = false;
            bool isReached = level.currentNum >= level.needNum;
            Panel.Draw("iconPanel/icon", ResourceManager.GameStore.LoadAchieveTypePicture((int)level.type));
            Panel.Write("name", Zodizi.Notice.SplitLevel(level.name).Name);
            Panel.Write("levelPanel/Text", level.Badge);
            Panel.Write("content", level.description);
            Panel.Write("rewardPanel/count", $"x{level.reward}");
            Panel.ShowTaskProgress(level.isAllComplete ? level.needNum : level.currentNum, level.needNum);
            Buttons.Need("completed").ActiveSelf = level.isAllComplete;
            Buttons.Need("receive").ActiveSelf = !level.isAllComplete && isReached;
            Buttons.Need("incomplete").ActiveSelf = !level.isAllComplete && !isReached;
            if (Buttons.LocalScale.X < 1) Buttons.ScaleTo(1, 2 * Blink).Ease(Ease.OutBack);
        }

        /// <summary>Sets what runs when a level's reward was paid.</summary>
        public void SetCallRefresh(CallRefresh callback) => mCallRefresh = callback;

        /// <summary>Sets what lets the coins of a level fly to the purse.</summary>
        public void SetCallCoinFlyRefresh(CallCoinFlyRefresh callback) => mCallCoinFlyRefresh = callback;

        protected override void Created() => Buttons.Need<Button>("receive").Clicked.Add(Claim);

        private void Claim()
        {
            if (isClaimed) return;
            isClaimed = true;
            Buttons.ScaleTo(0, 2 * Blink).Ease(Ease.InBack);
            Panel.Need<Timeline>("levelPanel").Replay();
            ClientDefineFunction.AddCoin(ResourceManager.Instance.PlayerData!, achieveData.reward, autosave: true);
            var next = ClientDefineFunction.NextAchievement(ResourceManager.Instance.Task!, (int)achieveData.type);
            mCallCoinFlyRefresh?.Invoke(achieveData.reward, Panel.Need("rewardPanel/Image").Position);
            mCallRefresh?.Invoke(next);
        }
    }
}
