using Engine;
using static ClientDefine.Store;

public sealed partial class DialogManager
{
    public Review.WantHelpController ShowWantHelpDialog() => _NewDialog<Review.WantHelpController>("Prefabs/ZodiziHouse/Friend/WantHelpDialog");
}

namespace Review
{
    /// <summary>The friends who have passed the day that the player is stuck at, and can be asked to play it.</summary>
    public sealed class WantHelpController : Zodizi.BaseDialog
    {
        private const int MostListed = 21, Recommended = 6;

        private List<UserFriend> ahead = [];

        public ListView wantHelpContent { get; set; } = null!;

        public Button btnSend { get; set; } = null!;

        public SceneObject noBodyText { get; set; } = null!;

        private List<UserFriend> helpList => ahead.FindAll(friend => friend.isAskedHelp == 0);

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            btnSend.Clicked.Add(() => Ask(helpList));
        }

        protected override void OnDialogStart()
        {
            GameRule.Friend.CheckFriendEveryTimestamp();
            ResqusetTool.Instance.RequestFriends2(_ => this.Alive()?.ShowFriends());
        }

        private void ShowFriends()
        {
            ahead = [.. FriendBook.Friends.Where(friend => friend.day > FriendBook.Player.day_progress)
                .OrderByDescending(friend => friend.day).Take(MostListed)];
            wantHelpContent.Show(ahead.Count, row =>
            {
                row.Get<WantHelpItemController>()!.InitData(ahead[row.Index], isRemind: row.Index < Recommended);
                if (row.IsNew) row.Object.Need<Button>("Panel/help").Clicked.Add(() => Ask([ahead[row.Index]]));
            });
            btnSend.Object.ActiveSelf = ahead.Count > 0;
            noBodyText.ActiveSelf = ahead.Count == 0;
            ShowAsked();
        }

        private void ShowAsked()
        {
            wantHelpContent.Refresh();
            btnSend.Interactive = helpList.Count > 0;
        }

        private void Ask(List<UserFriend> friends) => ResqusetTool.Instance.LevelHelp(friends.ConvertAll(friend => friend.id), isAsked =>
        {
            if (!isAsked) return;
            friends.ForEach(friend => friend.isAskedHelp = 1);
            FriendBook.Save();
            this.Alive()?.ShowAsked();
        });
    }

    public sealed class WantHelpItemController : Component
    {
        public void InitData(UserFriend friend, bool isRemind)
        {
            var card = Object.Need("Panel");
            Object.Name = friend.id;
            card.ShowPlayer(friend);
            card.Need("remind").ActiveSelf = isRemind;
            card.Need("help").ActiveSelf = friend.isAskedHelp == 0;
            card.Need("helped").ActiveSelf = friend.isAskedHelp == 1;
        }
    }
}
