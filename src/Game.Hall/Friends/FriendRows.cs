/*
 * Fills the rows of a friend list and a message list and passes on the taps in them. Created
 * attaches the clicks, while InitData sets the fields that the handlers read at the tap. So a row
 * must be filled before it is tapped, and can be filled again without attaching clicks twice. The
 * owning page carries out giving, ticking, taking and agreeing; a message row itself starts
 * helping, ignoring and refusing.
 */
using ClientDefine;
using Engine;
using ZodiziHouseScene;
using static ClientDefine.Store;

namespace Review;

/// <summary>A friend, who can be sent a bottle once a day, or be ticked for leaving.</summary>
public sealed class MyFriendItemController : Component
{
    private UserFriend friend = null!;
    private MyFriendsPage page = null!;

    private Button powerBtn => Object.Need<Button>("Panel/Button");

    private Button checkBox => Object.Need<Button>("Panel/checkBox");

    public void InitData(UserFriend shown, MyFriendsPage owner)
    {
        (friend, page, Object.Name) = (shown, owner, shown.id);
        Object.Need("Panel").ShowPlayer(friend);
        powerBtn.Object.ActiveSelf = !page.IsChoosing;
        checkBox.Object.ActiveSelf = page.IsChoosing;
        // The page keeps the choice, not the row, so a row that is filled again shows the same
        // tick.
        checkBox.Object.Need("yes").ActiveSelf = page.IsChosen(friend);
        SetPowerButton(friend.isGiven == 1);
    }

    protected override void Created()
    {
        powerBtn.Clicked.Add(OnClickSend);
        checkBox.Clicked.Add(ClickCheckbox);
    }

    private void SetPowerButton(bool isSend)
    {
        // Before sending, the button shows its image and can be tapped; afterwards "sent" shows
        // instead.
        powerBtn.Interactive = powerBtn.Object.Need("Image").ActiveSelf = !isSend;
        powerBtn.Object.Need("sent").ActiveSelf = isSend;
    }

    private void OnClickSend() => page.Give(friend);

    private void ClickCheckbox() => page.Choose(friend);
}

/// <summary>A gift, a call for help or an application, with the answers to it.</summary>
public sealed class MessageItemController : Component
{
    private const int PowerToHelp = 2;

    private FriendMessage message = null!;
    private MessagesPage page = null!;

    private SceneObject Panel => Object.Need("Panel");

    public void InitData(FriendMessage shown, UserFriend sender, MessagesPage owner)
    {
        (message, page, Object.Name) = (shown, owner, shown.id);
        var type = (FriendMessageType)message.type;
        Panel.ShowPlayer(sender);
        Panel.Write("time", Stamp.Since(message.timestamp, justNowBelow: 2));
        Panel.Write("day/Text", $"{sender.day}天 简单");
        Panel.Need("day").ActiveSelf = type == FriendMessageType.Help;
        Panel.Need("redpoint").ActiveSelf = type != FriendMessageType.Help;
        (string Text, string[] Buttons) offer = type switch
        {
            FriendMessageType.Help => ("求大神帮忙!", ["helpBtn", "ignoreBtn"]),
            FriendMessageType.AddFriend => ("请求成为好友", ["refuseBtn", "agreeBtn"]),
            _ => ("赠送给您体力", ["getBtn"]),
        };
        Panel.Write("message", offer.Text);
        // Hides each child that the offer doesn't name, so those names must match the children of
        // buttonPanel. A type that is neither a call for help nor an application counts as a gift
        // and leaves only getBtn.
        foreach (var button in Panel.Need("buttonPanel").Children) button.ActiveSelf = offer.Buttons.Contains(button.Name);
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

    /// <summary>
    /// When CheckPower refuses, the call stays. Otherwise a robot's stored call must go too, or it
    /// would enter the inbox again: message "100001,1700000000" removes the stored
    /// "4,100001,1700000000".
    /// </summary>
    private void OnClickHelp()
    {
        if (!MainViewMediator.CheckPower(PowerToHelp)) return;
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL, message);
        FriendRobot.Instance.ForgetCallForHelp(message);
    }

    private void OnClickIgnoreBtn() => ResqusetTool.Instance.IgnoreAskHelp(message, page.Removing([message]));

    private void OnClickGet() => page.Take(message);

    private void OnClickRefuse() => ResqusetTool.Instance.RequestDisagreeFriendApplay(message.id, page.Removing([message]));

    private void OnClickAgree() => page.Agree(message);
}
