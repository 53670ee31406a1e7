/*
 * Defines the two banners that the notice queues open, and the entries that create them. The base
 * class fills in name and icon and fades the banner; one subclass adds the badge and its stamp,
 * the other swaps the icon. The entries only create the dialog, so the caller has to pass the
 * record to InitData, which reaches Show and IconOf.
 */
using Engine;
using KVX;
using static Definition.Store;

namespace Review
{
    public sealed class AchieveCompleteDialog : ReachNotice
    {
        private const float StampAfter = 0.5f;

        protected override void Show(AchievementOutput data)
        {
            base.Show(data);
            Object.Write("namePanel/levelPanel/Text", data.Badge);
        }

        /// <summary>
        /// The base call starts the fade countdown, so the stamp's delay adds to it: with the
        /// default times the banner fades out after 0.5 + 2 + 2 = 4.5 seconds, unless the queue
        /// dismisses it earlier.
        /// </summary>
        protected override void OnDialogStart() => After(StampAfter, () =>
        {
            Object.Need<Timeline>("namePanel/levelPanel").Play();
            base.OnDialogStart();
        });
    }

    public sealed class UnlockReachDialog : ReachNotice
    {
        private const int OpenLock = 0;

        // A record without an id isn't an achievement but something newly opened, whatever its type says.
        protected override int IconOf(AchievementOutput data) => data.id.Length == 0 ? OpenLock : base.IconOf(data);
    }
}

/// <summary>The notices of a reached achievement and of what it unlocks.</summary>
public static class ReachNoticeEntries
{
    extension(DialogManager dialogs)
    {
        public Review.AchieveCompleteDialog ShowAchieveCompleteDialog() =>
            dialogs._NewDialog<Review.AchieveCompleteDialog>("Prefabs/ZodiziHouse/Achieve/AchieveCompleteDialog", DialogVantor.Layer.L_3)
                .LettingTapsThrough();

        public Review.UnlockReachDialog Show3DUnlockReachDialog() =>
            dialogs._NewDialog<Review.UnlockReachDialog>("Prefabs/ZodiziHouse/Achieve/UnlockReachDialog", DialogVantor.Layer.L_3)
                .LettingTapsThrough();
    }
}
