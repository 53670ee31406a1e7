/*
 * Leaves finding players, building rows and sending requests to a RecommendFriendTool, and adds
 * the popup's own reactions. On start it sets the tool's callbacks before the list is generated.
 * The button asks everybody still listed, and the popup closes itself once the tool reports that
 * nobody is left.
 */
using Engine;

namespace Review
{
    /// <summary>Recommends five players a day as friends. Each request earns a bottle of power.</summary>
    public sealed class RemindFriendController : Zodizi.BaseDialog
    {
        private const int Recommended = 5;
        /// <summary>
        /// Longer than the 0.7 seconds after which an asked row is destroyed, so the last row can
        /// slide out first.
        /// </summary>
        private const float Closing = 1.5f;

        private RecommendFriendTool mRecommendFriendTool = null!;

        public ScrollView remindFriendContent { get; set; } = null!;

        public Template remindFriendItem { get; set; } = null!;

        public Template getGiftItem { get; set; } = null!;

        public Button btnSend { get; set; } = null!;

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            btnSend.Clicked.Add(OnClickAdd);
        }

        protected override void OnDialogStart()
        {
            GameRule.Friend.CheckFriendEveryTimestamp();
            var tool = mRecommendFriendTool = new RecommendFriendTool(this, remindFriendContent.Content, remindFriendItem, Recommended);
            tool.SetCloseDialog(() => After(Closing, Dismiss));
            tool.SetCallAddEnd((isSuccess, message) =>
            {
                if (!isSuccess)
                    ToastAnimTool2.ShowTip(DialogCanvas.Object, message);
            });
            tool.GenerateNewFriendData(() =>
            {
                // Runs after the last row was added, one per frame, so players asked meanwhile are
                // already off the list.
                btnSend.Interactive = tool.recommendFriendList.Count > 0;
                Object.Need("empty").ActiveSelf = !btnSend.Interactive;
            });
        }

        public void ShowGift(int count) => getGiftItem.Make(Object).Need<Text>("text/img/Text").Text = $"+{count}";

        private void OnClickAdd()
        {
            if (mRecommendFriendTool.recommendFriendList is not { Count: > 0 and var count } all)
                return;

            // The tool strikes the asked players from its own list, so it gets a copy to compare
            // with.
            mRecommendFriendTool.Ask([.. all], isCounted: false, isSent =>
            {
                if (isSent)
                    this.Alive()?.ShowGift(count);
            });
        }
    }
}

public static class RemindFriendControllerEntry
{
    extension(DialogManager dialogs)
    {
        public Review.RemindFriendController ShowRemindFriendDialog() =>
            dialogs._NewDialog<Review.RemindFriendController>("Prefabs/ZodiziHouse/Friend/RemindFriendDialog");
    }
}
