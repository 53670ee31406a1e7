/*
 * Shows the friends in one of two modes, sending bottles or ticking friends for removal. Open
 * returns to the sending mode, draws what is known locally and draws again after the server's
 * answer. The mode and the ticks are kept in the page, not in the rows, and AddMyFriendItem
 * applies them whenever a row is filled. Sending and deleting both work on a list fixed at the
 * click and update the page from the answer.
 */
using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>The list of friends, with buttons to send bottles to one or all, and to remove some.</summary>
public sealed class MyFriendsPage : FriendPage
{
    /// <summary>
    /// Ticks are kept by friend, so a row that is filled anew can get its tick back.
    /// </summary>
    private readonly HashSet<UserFriend> chosen = [];
    private List<UserFriend> friends = [];
    private bool isChoosing;

    private const string NobodyYet = "还没有好友\n去“添加好友”里认识几位街坊吧";
    private const string NobodyHasAnswered = "申请已经送到了\n街坊一刻钟左右就会回话";

    private ListView List => Object.Need<ListView>("list");

    public override void Open()
    {
        SetChoosing(false);
        RefreshMyFriendContent();
        Server.RequestFriends2(_ => this.Alive()?.RefreshMyFriendContent());
    }

    public override void BeginHour() => List.Refresh();

    protected override void Created()
    {
        // Starts with no rows and sets how they are filled; RefreshMyFriendContent later supplies
        // the real count.
        List.Show(0, row => AddMyFriendItem(row.Get<MyFriendItemController>()!, friends[row.Index]));
        Bind("buttonPanel/sendButton", OnClickSend);
        Bind("buttonPanel/deleteButton", OnClickDelete);
        Bind("deleteButtonPanel/backButton", OnClickBackFriend);
        Bind("deleteButtonPanel/deleteButton", OnClickDeleteFriend);
    }

    protected override void Tick() => ShowDeed("buttonPanel/sendButton",
        FriendBook.GiftsLeft < 1 || friends.TrueForAll(friend => friend.isGiven == 1), "一键赠送", "明天再送");

    private void RefreshMyFriendContent()
    {
        // A list of the page's own keeps row indexes matched to the count passed to the list.
        friends = [.. FriendBook.Friends];
        List.Refresh(friends.Count);
        ShowFriendButton();
    }

    /// <summary>Shows the number of friends, and the buttons only when there are some.</summary>
    private void ShowFriendButton()
    {
        Object.Write("buttonPanel/countBg/Text", $"{friends.Count}人");
        Object.Need("Image").ActiveSelf = friends.Count == 0;
        Object.Write("Image/Text", FriendBook.IsAwaitingAnswers ? NobodyHasAnswered : NobodyYet);
        Object.Need("buttonPanel/sendButton").ActiveSelf = Object.Need("buttonPanel/deleteButton").ActiveSelf = friends.Count > 0;
    }

    private void AddMyFriendItem(MyFriendItemController row, UserFriend friend)
    {
        row.InitData(friend.id);
        row.SetCallAddId(() => chosen.Add(friend));
        row.SetCallRemoveId(() => chosen.Remove(friend));
        row.SetCallShowToast(() => ShowToast(FriendBook.NoGiftsLeft));
        if (!isChoosing)
            return;

        // InitData has just shown the bottle button, so one switch leads to the tick box. The tick
        // must be set afterwards, since ChangeState clears it.
        row.ChangeState();
        row.IsTicked = chosen.Contains(friend);
    }

    private void OnClickDelete() => SetChoosing(true);

    private void OnClickBackFriend() => SetChoosing(false);

    private void SetChoosing(bool choosing)
    {
        isChoosing = choosing;
        chosen.Clear();
        ShowBackButtons(choosing);
        // Comes last, because filling a row reads both the mode and the ticks.
        List.Refresh();
    }

    /// <summary>Sends bottles to all friends. When there aren't enough, those who have got the most so far come first.</summary>
    private void OnClickSend()
    {
        var waiting = friends.FindAll(friend => friend.isGiven == 0);
        // With 2 bottles left and friends who got 5, 1 and 3 so far, those with 5 and 3 are
        // served. The toast then names 2 friends, as 3 were waiting.
        List<UserFriend> served = [.. waiting.OrderByDescending(friend => friend.givenCount).Take(FriendBook.GiftsLeft)];
        if (FriendBook.GiftsLeft <= 0)
            ShowToast(FriendBook.NoGiftsLeft);
        else if (served.Count > 0)
        {
            FriendBook.SendBottles(served, sent =>
            {
                // Where the server wasn't reached, the player is told that instead.
                if (sent == served.Count)
                    ShowToast(sent == waiting.Count ? "发送体力成功" : $"已随机向{sent}位好友赠送小体力瓶");

                this.Alive()?.List.Refresh();
            });
        }
    }

    private void OnClickDeleteFriend()
    {
        if (chosen.Count == 0)
            return;

        // Ticks may change before the answer arrives, so the request and its handling share this
        // copy.
        List<UserFriend> leaving = [.. chosen];
        Server.DeleteFriends(leaving.ConvertAll(friend => friend.id), isDone =>
        {
            // Robots are gone even when the server couldn't be reached for the others, who stay ticked.
            var gone = isDone ? leaving : leaving.FindAll(friend => friend.isRobot == 1);
            gone.ForEach(friend => friend.isDeleted = 1);
            FriendBook.Save();
            chosen.ExceptWith(gone);
            // Success goes back to the sending mode and drops the ticks; failure keeps the mode,
            // so the rest can be tried again.
            if (isDone)
                this.Alive()?.Open();
            else
                this.Alive()?.RefreshMyFriendContent();
        });
    }
}
