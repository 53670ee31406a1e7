using Engine;
using static ClientDefine.Store;

public sealed partial class DialogManager
{
    public Review.RankingDialog ShowRankingDialog() => _NewDialog<Review.RankingDialog>("Prefabs/ZodiziHouse/Ranking/RankingDialog");

    public Review.RankingDialog1 ShowRankingDialog1() => _NewDialog<Review.RankingDialog1>("Prefabs/ZodiziHouse/Ranking/RankingDialog1");
}

namespace Review
{
    /// <summary>The player's friends and their town, asked for once. The masters have no list of their own here yet.</summary>
    public sealed class RankingDialog : PlayerRankings
    {
        public override void ShowTab(int tab)
        {
            mTab = (BigTabType)tab;
            if (mTab <= BigTabType.Place) ShowPanel(mTab == BigTabType.Place ? mTab : BigTabType.Friend);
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
            ResqusetTool.Instance.RequestFriends2(_ =>
            {
                this.Alive()?.AddFriendRankingList();
                ResqusetTool.Instance.RequestRegionalRanking(players =>
                {
                    waiting.Dismiss();
                    this.Alive()?.AddPlaceRankingList(players);
                });
            });
        }
    }

    /// <summary>The same with three lists, each of which is asked for whenever its tab is shown.</summary>
    public sealed class RankingDialog1 : PlayerRankings
    {
        public override void ShowTab(int tab)
        {
            mTab = (BigTabType)tab;
            if (mTab > BigTabType.Master) return;
            ShowPanel(mTab == BigTabType.None ? BigTabType.Friend : mTab);
            if (mTab == BigTabType.Place) AddPlaceRanking();
            else if (mTab == BigTabType.Master) AddMasterRanking();
            else AddFriendRanking();
        }

        public void AddFriendRanking()
        {
            btn_friend.Interactive = false;
            ResqusetTool.Instance.RequestFriends2(_ =>
            {
                if (IsDestroyed) return;
                btn_friend.Interactive = true;
                AddFriendRankingList();
            });
        }

        public void AddPlaceRanking() => AskForTown(btn_place, AddPlaceRankingList);

        /// <summary>The masters are those of the town.</summary>
        public void AddMasterRanking() => AskForTown(btn_master, AddMasterRankingList);

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            Array.ForEach([friendRankingPanel, placeRankingPanel, masterRankingPanel], SetMyData);
        }

        private void AddMasterRankingList(List<UserFriend> players) => Fill(masterRankingPanel, players);

        private void AskForTown(Button tab, Action<List<UserFriend>> show)
        {
            tab.Interactive = false;
            ResqusetTool.Instance.RequestRegionalRanking(players =>
            {
                if (IsDestroyed) return;
                tab.Interactive = true;
                show(players);
            });
        }
    }
}
