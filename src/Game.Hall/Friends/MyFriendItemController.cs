using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>A row of the friends' list. The friend can be sent a bottle once a day, or be ticked to be removed.</summary>
public sealed class MyFriendItemController : Component
{
    private UserFriend friend = null!;
    private CallAddId? mCallAddId;
    private CallRemoveId? mCallRemoveId;
    private CallShowToast? mCallShowToast;

    public delegate void CallAddId();

    public delegate void CallRemoveId();

    public delegate void CallShowToast();

    /// <summary>Whether the friend is ticked. Setting it doesn't run the callbacks.</summary>
    [NotASetting]
    public bool IsTicked
    {
        get => checkBox.Object.Need("yes").ActiveSelf;
        set => checkBox.Object.Need("yes").ActiveSelf = value;
    }

    private Button powerBtn => Object.Need<Button>("Panel/Button");

    private Button checkBox => Object.Need<Button>("Panel/checkBox");

    public void InitData(string friendId)
    {
        friend = FriendBook.CardOf(friendId, FriendBook.Record.friends);
        Object.Name = friendId;
        Object.Need("Panel").ShowPlayer(friend);
        powerBtn.Object.ActiveSelf = true;
        checkBox.Object.ActiveSelf = false;
        IsTicked = false;
        SetPowerButton(friend.isGiven == 1);
    }

    /// <summary>Sets what runs when the friend was ticked.</summary>
    public void SetCallAddId(CallAddId callback) => mCallAddId = callback;

    /// <summary>Sets what runs when the tick was removed.</summary>
    public void SetCallRemoveId(CallRemoveId callback) => mCallRemoveId = callback;

    /// <summary>Sets what runs when the player has no bottle left to send today.</summary>
    public void SetCallShowToast(CallShowToast callback) => mCallShowToast = callback;

    /// <param name="isSend">The friend has got today's bottle.</param>
    public void SetPowerButton(bool isSend)
    {
        powerBtn.Interactive = powerBtn.Object.Need("Image").ActiveSelf = !isSend;
        powerBtn.Object.Need("sent").ActiveSelf = isSend;
    }

    public void OnClickSend()
    {
        var receiver = friend;
        if (FriendBook.GiftsLeft <= 0)
            mCallShowToast?.Invoke();
        else if (KVX.Util.GetListDataById(friend.id, FriendBook.Record.friends) == null)
            Log.Error("MyFriendItemController 85 index < 0");
        else
        {
            FriendBook.SendBottles([receiver], _ =>
            {
                receiver.givenCount++;
                if (this.Alive()?.friend == receiver)
                    SetPowerButton(true);
            });
        }
    }

    public void ClickCheckbox()
    {
        IsTicked = !IsTicked;
        if (IsTicked)
            mCallAddId?.Invoke();
        else
            mCallRemoveId?.Invoke();
    }

    /// <summary>Switches the row between the bottle and an empty tick box.</summary>
    public void ChangeState()
    {
        bool isChoosing = powerBtn.Object.ActiveSelf;
        powerBtn.Object.ActiveSelf = !isChoosing;
        checkBox.Object.ActiveSelf = isChoosing;
        IsTicked = false;
    }

    protected override void Created()
    {
        powerBtn.Clicked.Add(OnClickSend);
        checkBox.Clicked.Add(ClickCheckbox);
    }
}
