using ClientDefine;
using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>Applications, calls for help and gifts in one list, the newest first.</summary>
public sealed class MessagesPage : FriendPage
{
    private const int BottleReward = 6;

    private List<FriendMessage> messages = [];
    private List<UserFriend> applicants = [];

    private ListView List => Object.Need<ListView>("list");

    public override void Open()
    {
        Show([], []);
        Server.SyncServerTime(_ => this.Alive()?.AddMessageData(), showWaitingDlg: false);
    }

    /// <summary>An answer that takes these messages off the list when the server has agreed.</summary>
    public ResqusetTool.CallSimpleResponse Removing(List<FriendMessage> answered, Action? then = null) => isDone =>
    {
        if (!isDone) return;
        messages.RemoveAll(answered.Contains);
        this.Alive()?.Refresh();
        then?.Invoke();
    };

    public void Take(FriendMessage gift)
    {
        if (FriendBook.BottlesLeft < 1) ShowToast(FriendBook.NoBottlesLeft);
        else Take([gift], null);
    }

    public void Agree(FriendMessage application)
    {
        if (FriendBook.Room < 0) ShowToast(FriendBook.NoRoom);
        else Agree([application]);
    }

    protected override void Created() => Bind("buttonPanel/Button", OnClickMessageGet);

    private void AddMessageData() => Server.RequestFriendsMessage(inbox => Server.RequestFriendDetail(
        inbox.friendApply.Select(application => application.friendId),
        found => this.Alive()?.Show([.. inbox.friendApply, .. inbox.help, .. inbox.getPower], found!.friends)));

    private void Show(List<FriendMessage> all, List<UserFriend> strangers)
    {
        (messages, applicants) = ([.. all.OrderByDescending(message => QVFW.Cell.Long(message.timestamp))], strangers);
        List.Show(messages.Count, row => row.Get<MessageItemController>()!.InitData(messages[row.Index], SenderOf(messages[row.Index]), this));
        Refresh();
    }

    private void Refresh()
    {
        List.Refresh(messages.Count);
        Object.Need("empty").ActiveSelf = messages.Count == 0;
        Object.Need("buttonPanel/Button").ActiveSelf = messages.Count > 0;
    }

    private UserFriend SenderOf(FriendMessage message) =>
        FriendBook.CardOf(message.friendId, message.type == (int)FriendMessageType.AddFriend ? applicants : FriendBook.Record.friends);

    private List<FriendMessage> First(int count, FriendMessageType type) => [.. messages.Where(message => message.type == (int)type).Take(count)];

    private void Take(List<FriendMessage> gifts, Action? then) => Server.ReceivePower(gifts.ConvertAll(gift => gift.id), Removing(gifts, () =>
    {
        ClientDefineFunction.CountGetFriendPower(FriendBook.Player, gifts.Count);
        then?.Invoke();
    }));

    private void Agree(List<FriendMessage> applications) =>
        Server.RequestAgreeFriendApplay(applications.ConvertAll(application => application.id), Removing(applications, () =>
        {
            foreach (var friend in applications.Select(SenderOf))
            {
                // A friend of former times is still in the record.
                FriendBook.Record.friends.RemoveAll(known => known.id == friend.id);
                FriendBook.Record.friends.Add(friend);
            }
            FriendBook.Save();
        }));

    private void OnClickMessageGet()
    {
        if (FriendBook.BottlesLeft < 1) ShowToast(FriendBook.NoBottlesLeft);
        var gifts = First(FriendBook.BottlesLeft, FriendMessageType.GivePower);
        Take(gifts, () =>
        {
            AgreeToAll();
            if (gifts.Count > 0) DialogManager.Instance.ShowMasterGameGiftDialog().InitData([$"{BottleReward}_{gifts.Count}"], GiftList.FromFriends);
        });
    }

    private void AgreeToAll()
    {
        if (First(1, FriendMessageType.AddFriend).Count == 0) return;
        if (FriendBook.Room < 1) ShowToast(FriendBook.NoRoom);
        else Agree(First(FriendBook.Room, FriendMessageType.AddFriend));
    }
}
