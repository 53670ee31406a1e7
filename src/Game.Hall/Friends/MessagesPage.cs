/*
 * Loads the inbox in steps and takes messages out again once they are answered. Open shows an
 * empty list, then asks for the server's time, the messages and the applicants' details in turn,
 * and Show sorts and displays the result. Rows handle single messages and report back through
 * callbacks, while the bottom button claims gifts and, if that succeeds, goes on to accept
 * requests. Both ways end in Remove, which shortens the shared list and redraws.
 */
using ClientDefine;
using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>The inbox: requests of friends, calls for help and gifts in one list, the newest first.</summary>
public sealed class MessagesPage : FriendPage
{
    private const int BottleReward = 6;

    private List<FriendMessage> messages = [];
    /// <summary>
    /// Applicants may have no entry in the friends' record yet, so SenderOf looks them up here and
    /// other senders in the record.
    /// </summary>
    private List<UserFriend> applicants = [];

    private ListView List => Object.Need<ListView>("list");

    public override void Open()
    {
        Show([], []);
        Server.SyncServerTime(_ => this.Alive()?.AddMessageData(), showWaitingDlg: false);
    }

    protected override void Created() => Bind("buttonPanel/Button", OnClickMessageGet);

    /// <summary>Whoever has taken the day's bottles can still agree to requests.</summary>
    protected override void Tick() => ShowDeed("buttonPanel/Button",
        FriendBook.BottlesLeft < 1 && !messages.Exists(message => message.type == (int)FriendMessageType.AddFriend),
        "一键领取并同意", "明天再领");

    /// <summary>
    /// The details can't be requested earlier, because their ids come from the inbox.
    /// </summary>
    private void AddMessageData() => Server.RequestFriendsMessage(inbox => Server.RequestFriendDetail(
        inbox.friendApply.Select(application => application.friendId),
        found => this.Alive()?.Show([.. inbox.friendApply, .. inbox.help, .. inbox.getPower], found!.friends)));

    private void Show(List<FriendMessage> all, List<UserFriend> strangers)
    {
        messages = [.. all.OrderByDescending(message => QVFW.Cell.Long(message.timestamp))];
        applicants = strangers;
        // The row callback reads the field at the time a row is filled, so later removals show up
        // after a plain Refresh.
        List.Show(messages.Count, row => AddMessageItem(row.Get<MessageItemController>()!, messages[row.Index]));
        Refresh();
    }

    private void AddMessageItem(MessageItemController row, FriendMessage message)
    {
        var sender = SenderOf(message);
        row.InitData(message, (FriendMessageType)message.type, sender);
        row.SetAddMyFriend(() => AddMyFriends([sender]));
        row.SetCallShowToast(() => ShowToast(FriendBook.NoBottlesLeft));
        row.SetCallRefresh(isSuccess =>
        {
            if (isSuccess)
                Remove([message]);
            else
                ShowToast(FriendBook.NoRoom);
        });
    }

    private void Remove(List<FriendMessage> answered)
    {
        // The list is updated even when the page is gone; the redraw alone depends on it being
        // alive.
        messages.RemoveAll(answered.Contains);
        this.Alive()?.Refresh();
    }

    private static void AddMyFriends(List<UserFriend> added)
    {
        foreach (var friend in added)
        {
            // Somebody who was a friend before still has an entry in the record.
            FriendBook.Record.friends.RemoveAll(known => known.id == friend.id);
            FriendBook.Record.friends.Add(friend);
        }

        FriendBook.Save();
    }

    private void Refresh()
    {
        List.Refresh(messages.Count);
        Object.Need("empty").ActiveSelf = messages.Count == 0;
        Object.Need("buttonPanel/Button").ActiveSelf = messages.Count > 0;
    }

    private UserFriend SenderOf(FriendMessage message) =>
        FriendBook.CardOf(message.friendId, message.type == (int)FriendMessageType.AddFriend ? applicants : FriendBook.Record.friends);

    private List<FriendMessage> First(int count, FriendMessageType type) =>
        [.. messages.Where(message => message.type == (int)type).Take(count)];

    private void OnClickMessageGet()
    {
        if (FriendBook.BottlesLeft < 1)
            ShowToast(FriendBook.NoBottlesLeft);

        // With no bottles left this is empty, yet the call still goes out because its success
        // leads on to the requests. With 3 left and 5 gifts, the 3 newest are claimed and 2 stay
        // listed.
        var gifts = First(FriendBook.BottlesLeft, FriendMessageType.GivePower);
        Server.ReceivePower(gifts.ConvertAll(gift => gift.id), isDone =>
        {
            // The gifts of robots are taken even when the server couldn't be reached for the others.
            var taken = isDone ? gifts : gifts.FindAll(gift => SenderOf(gift).isRobot == 1);
            ClientDefineFunction.CountGetFriendPower(FriendBook.Player, taken.Count);
            Remove(taken);
            if (isDone)
                AgreeToAll();
            // Three gifts taken give the entry "6_3".
            if (taken.Count > 0)
                DialogManager.Instance.ShowMasterGameGiftDialog().InitData([$"{BottleReward}_{taken.Count}"], GiftList.FromFriends);
        });
    }

    private void AgreeToAll()
    {
        // At least one request is picked even without room, so that a full list leads to the toast
        // below instead of silence. With room for 2 and 4 requests, the 2 newest are accepted.
        var applications = First(Math.Max(1, FriendBook.Room), FriendMessageType.AddFriend);
        if (applications.Count == 0)
            return;

        if (FriendBook.Room < 1)
            ShowToast(FriendBook.NoRoom);
        else
        {
            Server.RequestAgreeFriendApplay(applications.ConvertAll(application => application.id), isDone =>
            {
                if (!isDone)
                    return;

                AddMyFriends(applications.ConvertAll(SenderOf));
                Remove(applications);
            });
        }
    }
}
