using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>
/// A row with a player who could become a friend. Where the template has room for it, the player says hello and gives a bottle of power for
/// the request.
/// </summary>
public sealed class RemindFriendItemController : Component
{
    private const float Sliding = 0.5f, Leaving = 0.7f, Away = -860;

    private static readonly string[] addWord = ["可以加个好友吗？每天互相赠送体力瓶哦！", "比比我们谁闯关更快？"];

    // Only those who are further than the player can help.
    private static readonly string[] wordsOfHelpers = [.. addWord, "如果遇到难关，交给我好了。"];

    private CallAddEnd? mCallAddEnd;
    private bool saysHello;
    private bool isLeaving;

    /// <param name="message">Why the request can't be sent; "" when it was.</param>
    public delegate void CallAddEnd(bool isSuccess, string message);

    public UserFriend mFriendInfo { get; private set; } = new();

    private SceneObject mainPanel => Object.Need("mainPanel");

    private Button addBtn => mainPanel.Need<Button>("add");

    public void InitData(UserFriend player)
    {
        mFriendInfo = player;
        SetPicture();
    }

    public void SetPicture()
    {
        Object.Name = mFriendInfo.id;
        mainPanel.ShowPlayer(mFriendInfo);
        mainPanel.Write("day/Text", $"第{mFriendInfo.day}天");
        var greeting = mainPanel.Find("speak/Text")?.Get<Text>();
        greeting?.Text = Function.AnyOf(mFriendInfo.day > FriendBook.Player.day_progress ? wordsOfHelpers : addWord);
        saysHello = greeting != null;
    }

    /// <summary>Sets what runs when the request was sent, or with the reason why it can't be sent.</summary>
    public void SetCallAddEnd(CallAddEnd callback) => mCallAddEnd = callback;

    public void OnClickAdd()
    {
        // A single request may still be sent when the list of friends is just full. The button that asks everybody stops before.
        if (FriendBook.Room < 0)
            mCallAddEnd?.Invoke(false, FriendBook.NoRoom);
        else if (FriendBook.RequestsLeft < 1)
            mCallAddEnd?.Invoke(false, FriendBook.NoRequestsLeft);
        else
        {
            ResqusetTool.Instance.ApplyFriends([mFriendInfo], isSent =>
            {
                if (!isSent)
                    return;

                ClientDefineFunction.CountAddFriend(FriendBook.Player, 1);
                if (saysHello)
                    this.Alive()?.ShowGift();

                GetPowerRemoveItem();
                mCallAddEnd?.Invoke(true, "");
            });
        }
    }

    /// <summary>
    /// Removes the row after a request, and gives the bottle, also when the popup has closed meanwhile. Further calls do nothing.
    /// </summary>
    public void GetPowerRemoveItem()
    {
        if (isLeaving)
            return;

        isLeaving = true;
        if (saysHello)
            ResourceManager.GameStore.BuyPowerBottle(ClientDefine.PowerBottleType.Small, 1, pAutoSave: true);
        if (IsDestroyed)
            return;

        if (!saysHello)
        {
            Object.Destroy();
            return;
        }

        addBtn.Interactive = false;
        mainPanel.MoveXTo(Away, Sliding).Ease(Ease.InBack);
        After(Leaving, () => Object.Destroy());
    }

    protected override void Created() => addBtn.AddClickMethod(OnClickAdd, system: false, SoundAudioEnum.Yard_ShopGoodsSound);

    private void ShowGift() => Object.GetAbove<RemindFriendController>()?.ShowGift(1);
}
