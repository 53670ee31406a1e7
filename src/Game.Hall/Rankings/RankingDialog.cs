/*
 * Loads both lists in one chain when the dialog starts, behind a waiting dialog, so that ShowTab
 * only has to switch panels. The regional ranking is requested once the friends have been
 * answered, and its answer ends the waiting.
 */
using Engine;

namespace Review
{
    /// <summary>Rankings of the player's friends and of the town, each requested once. This version has no list of the masters.</summary>
    public sealed class RankingDialog : PlayerRankings
    {
        private static ResqusetTool Server => ResqusetTool.Instance;

        public override void ShowTab(int tab)
        {
            mTab = (BigTabType)tab;
            // None (0) and Friend (1) both show the friends, and Place (2) the town. Master (3)
            // changes mTab but leaves the panels as they are.
            if (mTab <= BigTabType.Place)
                ShowPanel(mTab == BigTabType.Place ? mTab : BigTabType.Friend);
        }

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            btn_master.Object.ActiveSelf = false;
            ShowPanel(BigTabType.Friend);
            SetMyData(friendRankingPanel);
            SetMyData(placeRankingPanel);
        }

        protected override void OnDialogStart()
        {
            base.OnDialogStart();
            var waiting = DialogManager.Instance.ShowWaitingDialog2();
            Server.RequestFriends2(_ =>
            {
                Server.RequestRegionalRanking(players =>
                {
                    // Comes before the check for a living dialog, so the waiting dialog also goes
                    // when this one was closed meanwhile.
                    waiting.Dismiss();
                    this.Alive()?.AddPlaceRankingList(players);
                });
                this.Alive()?.AddFriendRankingList();
            });
        }
    }
}

public static class RankingDialogEntries
{
    extension(DialogManager dialogs)
    {
        public Review.RankingDialog ShowRankingDialog() =>
            dialogs._NewDialog<Review.RankingDialog>("Prefabs/ZodiziHouse/Ranking/RankingDialog");

        public Review.RankingDialog1 ShowRankingDialog1() =>
            dialogs._NewDialog<Review.RankingDialog1>("Prefabs/ZodiziHouse/Ranking/RankingDialog1");
    }
}
