using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>The list of friends: bottles for one or for all, and parting from some.</summary>
public sealed class MyFriendsPage : FriendPage
{
    private readonly HashSet<UserFriend> chosen = [];
    private List<UserFriend> friends = [];

    public bool IsChoosing { get; private set; }

    private ListView List => Object.Need<ListView>("list");

    public override void Open()
    {
        SetChoosing(false);
        RefreshMyFriendContent();
        Server.RequestFriends2(_ => this.Alive()?.RefreshMyFriendContent());
    }

    public bool IsChosen(UserFriend friend) => chosen.Contains(friend);

    public void Choose(UserFriend friend)
    {
        if (!chosen.Add(friend)) chosen.Remove(friend);
        List.Refresh();
    }

    public void Give(UserFriend friend) => Give([friend], () => friend.givenCount++);

    protected override void Created()
    {
        Bind("buttonPanel/sendButton", OnClickSend);
        Bind("buttonPanel/deleteButton", () => SetChoosing(true));
        Bind("deleteButtonPanel/backButton", () => SetChoosing(false));
        Bind("deleteButtonPanel/deleteButton", OnClickDeleteFriend);
    }

    private void RefreshMyFriendContent()
    {
        friends = [.. FriendBook.Friends];
        List.Show(friends.Count, row => row.Get<MyFriendItemController>()!.InitData(friends[row.Index], this));
        Object.Write("buttonPanel/countBg/Text", $"{friends.Count}人");
        Object.Need("Image").ActiveSelf = friends.Count == 0;
        Object.Need("buttonPanel/sendButton").ActiveSelf = Object.Need("buttonPanel/deleteButton").ActiveSelf = friends.Count > 0;
    }

    private void SetChoosing(bool isChoosing)
    {
        IsChoosing = isChoosing;
        chosen.Clear();
        ShowBackButtons(isChoosing);
        List.Refresh();
    }

    /// <summary>When there aren't bottles for all, those come first who were given most often.</summary>
    private void OnClickSend()
    {
        var waiting = friends.FindAll(friend => friend.isGiven == 0);
        List<UserFriend> served = [.. waiting.OrderByDescending(friend => friend.givenCount).Take(FriendBook.GiftsLeft)];
        Give(served, () => ShowToast(served.Count == waiting.Count ? "发送体力成功" : $"已随机向{served.Count}位好友赠送小体力瓶"));
    }

    private void Give(List<UserFriend> receivers, Action given)
    {
        if (FriendBook.GiftsLeft <= 0) ShowToast(FriendBook.NoGiftsLeft);
        else if (receivers.Count > 0) Server.ApplyGivePower(receivers, Answered);

        void Answered(bool isSent)
        {
            if (!isSent) return;
            receivers.ForEach(friend => friend.isGiven = 1);
            given();
            FriendBook.Save();
            ClientDefineFunction.CountGiveFriendPower(FriendBook.Player, receivers.Count);
            this.Alive()?.List.Refresh();
        }
    }

    private void OnClickDeleteFriend()
    {
        if (chosen.Count == 0) return;
        List<UserFriend> leaving = [.. chosen];
        Server.DeleteFriends(leaving.ConvertAll(friend => friend.id), isDone =>
        {
            if (!isDone) return;
            leaving.ForEach(friend => friend.isDeleted = 1);
            FriendBook.Save();
            this.Alive()?.Open();
        });
    }
}
