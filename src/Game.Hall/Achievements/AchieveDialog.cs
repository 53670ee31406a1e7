using ClientDefine;
using Dialog3D;
using Engine;
using KVX;
using static Definition.Store;

public sealed partial class DialogManager
{
    public Review.AchieveDialog ShowAchieveDialog() => _NewDialog_TopMode<Review.AchieveDialog>("Prefabs/ZodiziHouse/Achieve/AchieveDialog");
}

namespace Review
{
    /// <summary>All achievements of the hall, each at its first level that isn't paid yet.</summary>
    public sealed class AchieveDialog : Zodizi.BaseDialog
    {
        private const float CoinsArriveAfter = 1;
        private const float NextLevelAfter = 0.4f;

        // Only the types: a claim changes the achievement of the coins too.
        private ClaimList<AchievementType> list = null!;
        private int total;

        private static ResourceManager Records => ResourceManager.Instance;

        private Purse frameTop => Object.Need<Purse>("Frame_Top");

        protected override void OnDialogAwake() => AddClick_Close("Frame/btnClose");

        protected override void OnDialogStart()
        {
            var types = GameRule.Task.CheckAchievement().OrderBy(level => level.isAllComplete)
                .ThenBy(level => ClaimRows.Urgency(level.currentNum, level.needNum)).Select(level => level.type);
            list = new(Object.Need<RowsView>("Frame/ScrollView"), types, (row, type) =>
                row.Get<AchieveItemController>()!.InitData(GameRule.Task.GetAchievementOutput($"{(int)type}")!, Claim));
            total = list.Entries.Count;
            ShowCoins();
            ShowCount();
        }

        private void ShowCoins() => frameTop.Show(coins: true, stars: false);

        private void ShowCount() => Object.Write("Frame/count/Text", $"{GameRule.Task.CheckAchievement().Count(level => level.isAllComplete)}/{total}");

        private void Claim(AchievementOutput level, SceneObject reward)
        {
            ClientDefineFunction.AddCoin(Records.PlayerData!, level.reward, autosave: true);
            var next = ClientDefineFunction.NextAchievement(Records.Task!, (int)level.type);
            FlyCoin(reward, level.reward);
            if (next == null)
            {
                list.Entries.Remove(level.type);
                list.Refresh();
                return;
            }
            After(NextLevelAfter, () =>
            {
                list.Refresh();
                ShowCount();
                if (next.isAllComplete) list.SlideOut(level.type, gone: () => list.Entries.Add(level.type));
            });
        }

        private void FlyCoin(SceneObject from, int coins)
        {
            var flight = new FlyMoneyInfo { money = new(Gloabal.MoneyType.Gold, coins), fromPosition = from.Position, posMode = 1, startScale = 0.6f };
            AnimationUtil.FlyNum(Object, flight, frameTop.Object.Need("btn_goldcoin/icon").Position);
            After(CoinsArriveAfter, ShowCoins);
        }
    }

    public sealed class AchieveItemController : Component
    {
        private const float Blink = 0.1f;

        // Null from a claim until the next level shows.
        private Action? claim;

        private SceneObject Panel => Object.Need("mainPanel");

        private SceneObject Buttons => Panel.Need("buttonPanel");

        /// <param name="claimed">Is told the level, and from where its coins start.</param>
        public void InitData(AchievementOutput level, Action<AchievementOutput, SceneObject> claimed)
        {
            bool isReached = level.currentNum >= level.needNum;
            claim = () => claimed(level, Panel.Need("rewardPanel/Image"));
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

        protected override void Created() => Buttons.Need<Button>("receive").Clicked.Add(() =>
        {
            (var taken, claim) = (claim, null);
            if (taken == null) return;
            Buttons.ScaleTo(0, 2 * Blink).Ease(Ease.InBack);
            Panel.Need<Timeline>("levelPanel").Replay();
            taken();
        });
    }
}
