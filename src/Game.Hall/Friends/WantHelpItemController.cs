/*
 * Fills a row from the friend's entry in the record and shows either the help button or the sign
 * that help was asked for. A click goes through the static Ask, which the popup's button for
 * everybody uses too, so both mark and save in the same way.
 */
using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>A friend who can be asked for help once a day.</summary>
public sealed class WantHelpItemController : Component
{
    private UserFriend friendInfo = null!;
    private bool isRemind;
    private CallAddEnd? mCallAddEnd;

    public delegate void CallAddEnd();

    private SceneObject mainPanel => Object.Need("Panel");

    public void InitData(string friendId, bool isRemind)
    {
        friendInfo = FriendBook.CardOf(friendId, FriendBook.Record.friends);
        this.isRemind = isRemind;
        SetPicture();
    }

    public void SetPicture()
    {
        Object.Name = friendInfo.id;
        mainPanel.ShowPlayer(friendInfo);
        mainPanel.Need("remind").ActiveSelf = isRemind;
        SetHelpButton(friendInfo.isAskedHelp == 1);
    }

    /// <param name="isSend">The friend was asked today.</param>
    public void SetHelpButton(bool isSend)
    {
        mainPanel.Need("help").ActiveSelf = !isSend;
        mainPanel.Need("helped").ActiveSelf = isSend;
    }

    /// <summary>Sets what runs when the friend has been asked.</summary>
    public void SetCallAddEnd(CallAddEnd callback) => mCallAddEnd = callback;

    public void OnClickSend() => Ask([friendInfo], () => mCallAddEnd?.Invoke());

    internal static void Ask(List<UserFriend> friends, Action asked) =>
        ResqusetTool.Instance.LevelHelp(friends.ConvertAll(friend => friend.id), isAsked =>
        {
            if (!isAsked)
                return;

            // Marks are set after a successful answer, so a failed request can be repeated. They
            // come before the callback, because the popup counts them when it redraws.
            friends.ForEach(friend => friend.isAskedHelp = 1);
            FriendBook.Save();
            asked();
        });

    protected override void Created() => mainPanel.Need<Button>("help").Clicked.Add(OnClickSend);
}
