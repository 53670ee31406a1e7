/*
 * Offers help requests to friends singly or all together. After the friends are fetched,
 * ShowFriends fixes who is listed and in which order, and the rows and the button then work on
 * that list. Every successful request, from a row or from the button, ends in ShowAsked, which
 * redraws from the friends' isAskedHelp marks.
 */
using Engine;
using static ClientDefine.Store;

namespace Review
{
    /// <summary>Lists the friends who have passed the day at which the player is stuck, and can be asked to play it.</summary>
    public sealed class WantHelpController : Zodizi.BaseDialog
    {
        private const int MostListed = 21, Recommended = 6;

        private List<UserFriend> ahead = [];

        public ListView wantHelpContent { get; set; } = null!;

        public Button btnSend { get; set; } = null!;

        public SceneObject noBodyText { get; set; } = null!;

        /// <summary>
        /// Worked out anew at each use, so it follows the marks without being kept in step by hand.
        /// </summary>
        private List<UserFriend> helpList => ahead.FindAll(friend => friend.isAskedHelp == 0);

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            btnSend.Clicked.Add(OnClickHelp);
        }

        protected override void OnDialogStart()
        {
            GameRule.Friend.CheckFriendEveryTimestamp();
            ResqusetTool.Instance.RequestFriends2(_ => this.Alive()?.ShowFriends());
        }

        // Friends can be asked once a day.
        protected override void OnHourBegan()
        {
            GameRule.Friend.CheckFriendEveryTimestamp();
            ShowAsked();
        }

        private void ShowFriends()
        {
            // The same day isn't enough: at day 10, friends at 12, 10 and 30 give a list of 30,
            // then 12.
            ahead = [.. FriendBook.Friends.Where(friend => friend.day > FriendBook.Player.day_progress)
                .OrderByDescending(friend => friend.day).Take(MostListed)];
            wantHelpContent.Show(ahead.Count, row =>
            {
                var item = row.Get<WantHelpItemController>()!;
                // The list is sorted by day, so the reminder goes to the 6 who are furthest ahead.
                item.InitData(ahead[row.Index].id, isRemind: row.Index < Recommended);
                item.SetCallAddEnd(() => this.Alive()?.ShowAsked());
            });
            btnSend.Object.ActiveSelf = ahead.Count > 0;
            noBodyText.ActiveSelf = ahead.Count == 0;
            ShowAsked();
        }

        private void ShowAsked()
        {
            wantHelpContent.Refresh();
            // Turned off when nobody is left to ask, which keeps an empty request from being sent.
            btnSend.Interactive = helpList.Count > 0;
            if (helpList.Count < ahead.Count)
                Object.Write("Frame/note", "求助已送到，朋友几分钟后就来。先去陪陪猫吧");
        }

        private void OnClickHelp() => WantHelpItemController.Ask(helpList, () => this.Alive()?.ShowAsked());
    }
}

public static class WantHelpControllerEntry
{
    extension(DialogManager dialogs)
    {
        public Review.WantHelpController ShowWantHelpDialog() =>
            dialogs._NewDialog<Review.WantHelpController>("Prefabs/ZodiziHouse/Friend/WantHelpDialog");
    }
}
