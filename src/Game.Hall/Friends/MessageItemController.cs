using ClientDefine;
using Engine;
using ZodiziHouseScene;
using static ClientDefine.Store;

namespace Review;

/// <summary>A row of the inbox: a gift, a call for help or a request to become friends, with its buttons.</summary>
public sealed class MessageItemController : Component
{
    private const int PowerToHelp = 2;

    private FriendMessage message = null!;
    private CallRefresh? mCallRefresh;
    private AddMyFriend? mAddMyFriend;
    private CallShowToast? mCallShowToast;

    /// <param name="isSuccess">False when there is no room for another friend.</param>
    public delegate void CallRefresh(bool isSuccess);

    public delegate void AddMyFriend();

    public delegate void CallShowToast();

    private static ResqusetTool Server => ResqusetTool.Instance;

    private SceneObject Panel => Object.Need("Panel");

    public static string GetPassTime(string timestamp) => Stamp.Since(timestamp, justNowBelow: 2);

    public void InitData(FriendMessage shown, FriendMessageType type, UserFriend friendInfo)
    {
        message = shown;
        Object.Name = shown.id;
        Panel.ShowPlayer(friendInfo);
        Panel.Write("time", GetPassTime(message.timestamp));
        Panel.Write("day/Text", $"{friendInfo.day}天 简单");
        Panel.Need("day").ActiveSelf = type == FriendMessageType.Help;
        Panel.Need("redpoint").ActiveSelf = type != FriendMessageType.Help;

        (string Text, string[] Buttons) offer = type switch
        {
            FriendMessageType.Help => ("求大神帮忙!", ["helpBtn", "ignoreBtn"]),
            FriendMessageType.AddFriend => ("请求成为好友", ["refuseBtn", "agreeBtn"]),
            _ => ("赠送给您体力", ["getBtn"]),
        };
        Panel.Write("message", offer.Text);
        foreach (var button in Panel.Need("buttonPanel").Children)
            button.ActiveSelf = offer.Buttons.Contains(button.Name);
    }

    /// <summary>Sets what runs when the message was answered, or can't be answered.</summary>
    public void SetCallRefresh(CallRefresh callback) => mCallRefresh = callback;

    /// <summary>Sets what runs when the sender has become a friend.</summary>
    public void SetAddMyFriend(AddMyFriend callback) => mAddMyFriend = callback;

    /// <summary>Sets what runs when the player can't take any more bottles today.</summary>
    public void SetCallShowToast(CallShowToast callback) => mCallShowToast = callback;

    public void OnClickHelp()
    {
        if (!MainViewMediator.CheckPower(PowerToHelp))
            return;

        MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL, message);
        FriendRobot.Instance.ForgetCallForHelp(message);
    }

    public void OnClickIgnoreBtn() => Server.IgnoreAskHelp(message, Answered());

    public void OnClickGet()
    {
        if (FriendBook.BottlesLeft < 1)
            mCallShowToast?.Invoke();
        else
            Server.ReceivePower([message.id], Answered(() => ClientDefineFunction.CountGetFriendPower(FriendBook.Player, 1)));
    }

    public void OnClickRefuse() => Server.RequestDisagreeFriendApplay(message.id, Answered());

    public void OnClickAgree()
    {
        // A single request may still be accepted when the list of friends is just full. The button for all requests stops before.
        if (FriendBook.Room < 0)
            mCallRefresh?.Invoke(false);
        else
            Server.RequestAgreeFriendApplay([message.id], Answered(mAddMyFriend == null ? null : mAddMyFriend.Invoke));
    }

    protected override void Created()
    {
        Bind("helpBtn", OnClickHelp);
        Bind("ignoreBtn", OnClickIgnoreBtn);
        Bind("getBtn", OnClickGet);
        Bind("refuseBtn", OnClickRefuse);
        Bind("agreeBtn", OnClickAgree);

        void Bind(string name, Action action) => Panel.Need<Button>("buttonPanel/" + name).Clicked.Add(action);
    }

    // By the time the server answers, the row may show another message and have other callbacks.
    private ResqusetTool.CallSimpleResponse Answered(Action? first = null)
    {
        var refresh = mCallRefresh;
        return isDone =>
        {
            if (!isDone)
                return;

            first?.Invoke();
            refresh?.Invoke(true);
        };
    }
}
