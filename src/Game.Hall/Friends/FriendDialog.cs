/*
 * Switches between three pages about friends and keeps the red dots on their tabs. A tap on a
 * toggle, or OnDialogStart, leads to SwitchTab, which shows one page, opens it and then asks for
 * news through CheckRedDot. The number of the open tab is shared state: the hourly call and the
 * way back are passed to that page, and do nothing before a first tab is chosen.
 */
using Engine;

namespace Review
{
    /// <summary>The dialog about friends. It has three pages: the player's friends, players to befriend, and messages.</summary>
    public sealed partial class FriendDialog : Zodizi.BaseDialog
    {
        internal const int NewFriendsTab = 2;

        private const int ToastSeconds = 1;
        private const int FriendsTab = 1, MessagesTab = 3;

        private ToastAnimTool2 tool = null!;
        /// <summary>
        /// The open tab, counted from 1; 0 until the first SwitchTab.
        /// </summary>
        private int tag;

        public FriendPage myFriendPanel { get; set; } = null!;

        public FriendPage addFriendPanel { get; set; } = null!;

        public FriendPage messageFriendPanel { get; set; } = null!;

        /// <summary>
        /// The order has to match the tab numbers: tab 2 shows Pages[1], the players to befriend.
        /// </summary>
        private FriendPage[] Pages => [myFriendPanel, addFriendPanel, messageFriendPanel];

        /// <param name="i">Counts from 1.</param>
        public void SwitchTab(int i)
        {
            if (i == tag)
                return;

            tag = i;
            // OnDialogStart comes here without a tap, so the toggle has to be set as well.
            TabOf(i).SetQuietly(true);
            foreach (var (index, page) in Pages.Index())
                page.Object.ActiveSelf = index + 1 == i;

            Pages[i - 1].Open();
            CheckRedDot();
        }

        /// <summary>A toast that is on the screen already only changes its text.</summary>
        public void ShowToast(string text)
        {
            var toast = Object.Need("Image");
            toast.Write("Text", text);
            // Wider for longer texts: 4 characters get 300, 5 to 10 get 450, and 11 or more get
            // 650.
            toast.Rect!.SetWidth(text.Length switch { > 10 => 650, >= 5 => 450, _ => 300 });
            tool.Show(toast, ToastSeconds);
        }

        protected override void OnDialogAwake()
        {
            tool = new ToastAnimTool2(this);
            AddClick_Close("btn_close");

            // Each pass of foreach has its own i, so each handler keeps the number of its tab.
            foreach (int i in Enumerable.Range(1, Pages.Length))
            {
                TabOf(i).Changed.Add(isOn =>
                {
                    if (isOn)
                        SwitchTab(i);
                });
            }
        }

        protected override void OnDialogStart()
        {
            GameRule.Friend.CheckFriendEveryTimestamp();
            // A tab that was chosen before the start stays open.
            if (tag == 0)
                SwitchTab(FriendsTab);
        }

        // On a new day, each friend can be sent a bottle again.
        protected override void OnHourBegan()
        {
            if (tag > 0)
                Pages[tag - 1].BeginHour();
        }

        protected override bool LeavePage() => tag > 0 && Pages[tag - 1].GoBack();

        private Toggle TabOf(int i) => Object.Need<Toggle>($"buttonPanel/Button{i}");

        private void CheckRedDot() => ResqusetTool.Instance.RequestNewFriendMessage(() =>
        {
            // The answer can arrive after the dialog was closed.
            if (IsDestroyed)
                return;

            // Opening a tab marks its news as seen, which clears the red dot.
            var record = FriendBook.Record;
            // The &= stores the flag and also gives the dot its state. With news of friends, tab 3
            // keeps both true, while tab 1 turns both false.
            TabOf(FriendsTab).Object.Need("Image").ActiveSelf = record.hasNewFriend &= tag != FriendsTab;
            TabOf(MessagesTab).Object.Need("Image").ActiveSelf = record.hasNewMessage &= tag != MessagesTab;
            FriendBook.Save();
        });
    }
}

public static class FriendDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.FriendDialog ShowFriendDialog() => dialogs._NewDialog<Review.FriendDialog>("Prefabs/ZodiziHouse/Friend/FriendDialog");
    }
}
