using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using Review;
using AchievementOutput = Definition.Store.AchievementOutput;

/// <summary>Announces what the player has reached, one thing after another.</summary>
public static partial class GameRule
{
    public static partial class Task
    {
        private static readonly PerWorld<NoticeQueue> achieved = new(() => new(() => DialogManager.Instance.ShowAchieveCompleteDialog()));
        private static readonly PerWorld<NoticeQueue> unlocked = new(() => new(() => DialogManager.Instance.Show3DUnlockReachDialog()));

        /// <summary>Whether a notice is shown, or waits to be. They lie above everything else.</summary>
        public static bool IsAnnouncing => achieved.Value.IsBusy || unlocked.Value.IsBusy;

        /// <summary>Announces the reached levels that belong to a scene, one after another. Those of other scenes are dropped.</summary>
        public static void ShowAchieveCompleteDialog(AchievementReachTipType scene)
        {
            foreach (var level in Definition.Global.g_achievementReachAwardList)
            {
                var place = (AchievementReachTipType?)Util.GetListDataById(level.id, Records.AchievementData?.datas)?.tipScene;
                if (place == scene || place == AchievementReachTipType.Zodizi_And_Yard)
                    achieved.Value.Add(level);
            }

            Definition.Global.g_achievementReachAwardList.Clear();
        }

        /// <summary>Shows one notice at a time. Waiting notices are kept when the scene changes, but not for another player.</summary>
        private sealed class NoticeQueue
        {
            private const int MostTicks = 300;

            private readonly Queue<AchievementOutput> waiting = [];
            private readonly Func<ReachNotice> open;
            private ReachNotice? shown;
            private Routine? loop;

            public NoticeQueue(Func<ReachNotice> open)
            {
                this.open = open;
                KVX.Rule.PlayerChange.Follow(waiting.Clear);
            }

            public bool IsBusy => waiting.Count > 0 || shown.Alive() != null;

            public void Add(AchievementOutput notice)
            {
                waiting.Enqueue(notice);
                if (loop is null or { IsDone: true })
                    loop = VantorFunction.Instance.Run(ShowAll());
            }

            private IEnumerator ShowAll()
            {
                while (waiting.Count > 0)
                {
                    for (int tick = 0; tick < MostTicks && shown.Alive() != null; tick++)
                        yield return CoroutineConst.waitForEndOfFrame;

                    shown.Alive()?.Dismiss();
                    if (!waiting.TryDequeue(out var next))
                        yield break;

                    shown = open();
                    shown.InitData(next);
                }
            }
        }
    }
}
