using Engine;
using KVX;
using static ClientDefine.Store;

public sealed partial class DialogManager
{
    public Review.RankingDialog ShowRankingDialog() => _NewDialog<Review.RankingDialog>("Prefabs/ZodiziHouse/Ranking/RankingDialog");
}

namespace Review
{
    /// <summary>Who has kept their cafe open for the most days, among the player's friends and in their town.</summary>
    public sealed class RankingDialog : Zodizi.BaseDialog
    {
        private const string Me = "我", Title = "排  名";

        public enum BigTabType
        {
            None = 0,
            Friend = 1,
            Place = 2,
            Master = 3,
        }

        public Text title { get; set; } = null!;

        public SceneObject friendRankingPanel { get; set; } = null!;

        public SceneObject placeRankingPanel { get; set; } = null!;

        public Toggle btn_friend { get; set; } = null!;

        public Toggle btn_place { get; set; } = null!;

        public SceneObject warning { get; set; } = null!;

        private static User User => ResourceManager.Instance.UserData!;

        public void InitData(int tab) => ShowTab(tab);

        /// <summary>The masters have no list of their own: who asks for it sees the friends.</summary>
        public void ShowTab(int tab) => (tab == (int)BigTabType.Place ? btn_place : btn_friend).Checked = true;

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            btn_place.Changed.Add(_ => ShowChosen());
            ShowChosen();
            var me = SetMyDataToRank();
            Array.ForEach([friendRankingPanel, placeRankingPanel], panel => panel.Need("myRankingPanel").ShowPlayer(me));
        }

        protected override void OnDialogStart()
        {
            GameRule.Friend.CheckFriendEveryTimestamp();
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

        private static UserFriend SetMyDataToRank() => new()
        {
            id = User.userId,
            shopLevel = GameRule.Business.GetShopLevelByDay(),
            nickname = Me,
            sex = User.sex,
            headUrl = User.headUrl,
            day = ResourceManager.Instance.PlayerData!.day_progress,
        };

        private static void Fill(SceneObject panel, List<UserFriend> players)
        {
            int own = players.FindIndex(player => player.id == User.userId);
            if (own >= 0) players[own] = SetMyDataToRank();
            panel.Write("myRankingPanel/myRanking/Text", own < 0 ? "未入榜" : $"{own + 1}");
            panel.Need("empty").ActiveSelf = players.Count == 0;
            panel.Need<ListView>("list").Show(
                players.Count, row => row.Get<RankingItemController>()!.InitData(players[row.Index], row.Index, row.Index == own));
        }

        private void ShowChosen()
        {
            bool isPlace = btn_place.Checked;
            friendRankingPanel.ActiveSelf = !isPlace;
            placeRankingPanel.ActiveSelf = warning.ActiveSelf = isPlace;
            title.Text = isPlace && User.citys.Length > 0 ? User.citys : Title;
        }

        private void AddFriendRankingList() =>
            Fill(friendRankingPanel, [.. FriendBook.Friends.Append(SetMyDataToRank()).OrderByDescending(player => player.day)]);

        private void AddPlaceRankingList(List<UserFriend> players)
        {
            Fill(placeRankingPanel, players);
            // The answer may have brought the name of the town.
            ShowChosen();
        }
    }

    public sealed class RankingItemController : Component
    {
        public void InitData(UserFriend pFriendInfo, int pRankingIdx, bool isOwn)
        {
            var card = Object.Need("Panel");
            card.ShowPlayer(pFriendInfo);
            card.ShowRank(pRankingIdx);
            card.Get<Image>()!.Source = isOwn ? "Ui/RowChosen" : "Ui/Row";
        }
    }
}
