/*
 * Shows the outcome of help between friends, in one dialog for help received and one for help
 * given. The extension methods on DialogManager only create a dialog from its prefab; the caller
 * must then fill the result with InitData or SetData.
 */
using Engine;
using KVX;
using static Definition.Store;

namespace Review
{
    /// <summary>Tells the player that a friend has passed a day for them.</summary>
    public sealed class HelpThankDialog : Zodizi.BaseDialog
    {
        public void InitData(FriendHelpThank thank)
        {
            Object.Need<Image>("Head/Mask/img").ShowHead(thank.friend.headUrl, thank.friend.sex);
            // A negative sex draws the picture for 0, so -1 becomes 0 while 1 stays 1.
            Object.Draw("sex", ResourceManager.GameStore.LoadFriendSexPicture(Math.Max(0, thank.friend.sex)));
            Object.Write("name", thank.friend.DisplayName());
            Object.Write("day", $"帮助你通过了第{thank.thankMsg.level}天");
        }

        protected override void OnDialogAwake() => AddClick_Close("btn_close");
    }

    /// <summary>Tells the player that they have passed a day for a friend.</summary>
    public sealed class HelpWinResultDialog : Zodizi.BaseDialog
    {
        public void SetData(DayCache dayCache)
        {
            // GameCache must be loaded by now, but a missing visit or helpInfo gives an empty
            // record instead.
            var help = ResourceManager.Instance.GameCache!.DayVisit_Help?.helpInfo ?? new();
            var friend = FriendBook.CardOf(help.friendId, FriendBook.Record.friends);
            Object.Need<Image>("friendPanel/headPanel/Mask/head").ShowHead(friend.headUrl, friend.sex);
            Object.Write("friendPanel/name", $" {friend.DisplayName()} ");
            Object.Write("friendPanel/day", $"顺利通过了 {help.level} 天");
            // The income comes from the argument, the friend and the day from GameCache, so both
            // must describe the same visit.
            Object.Write("coinPanel/coin", $" {dayCache.dayIncome}");
        }

        protected override void OnDialogAwake() => AddClick_Close("btn_close");
    }
}

public static class HelpResultEntries
{
    extension(DialogManager dialogs)
    {
        public Review.HelpThankDialog ShowHelpThankDialog() =>
            dialogs._NewDialog<Review.HelpThankDialog>("Prefabs/ZodiziHouse/Friend/HelpThankDialog");

        public Review.HelpWinResultDialog ShowHelpWinResultDialog() =>
            dialogs._NewDialog<Review.HelpWinResultDialog>("Prefabs/Review/WinResultDialog/HelpWinResultDialog");
    }
}
