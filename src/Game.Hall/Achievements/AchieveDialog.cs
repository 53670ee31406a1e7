using System.Numerics;
using ClientDefine;
using Dialog3D;
using Engine;
using static Definition.Store;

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
                if (next.isAllComplete)
                    list.SlideOut(type, gone: () => list.Entries.Add(type));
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
}

public static class AchieveDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.AchieveDialog ShowAchieveDialog() =>
            dialogs._NewDialog_TopMode<Review.AchieveDialog>("Prefabs/ZodiziHouse/Achieve/AchieveDialog");
    }
}
