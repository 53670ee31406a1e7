/*
 * Runs the page that recommends players and finds one by id. The first Open creates the tool that
 * fills the list and loads a batch through OnClickChange; later calls only put the search away.
 * The buttons bound in Created work through that same tool, so Open has to run before they are
 * used. List and search result take turns on the screen, and ShowSearch switches between them.
 * Requests are limited by the room and the daily count that FriendBook works out.
 */
using ClientDefine;
using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>Players who are recommended as friends, and the search for one by their id.</summary>
public sealed class AddFriendsPage : FriendPage
{
    private const int Recommended = 9;
    private const string Sent = "发送成功";

    /// <summary>
    /// Null until the first Open and kept from then on, so turning back to this page doesn't ask
    /// for another batch.
    /// </summary>
    private RecommendFriendTool? mRecommendFriendTool;

    public Template addFriendItem { get; set; } = null!;

    private InputField searchText => Object.Need<InputField>("searchPanel/InputField");

    private SceneObject Found => Object.Need<ScrollView>("searchResultPanel").Content;

    private RecommendFriendTool Tool => mRecommendFriendTool!;

    public override void Open()
    {
        ShowSearch(false);
        if (mRecommendFriendTool != null)
            return;

        // The dialog adds the rows: this page stops its work when the player turns to another one.
        mRecommendFriendTool = new RecommendFriendTool(
            Object.GetAbove<FriendDialog>()!, Object.Need<ScrollView>("ScrollView").Content, addFriendItem, Recommended);
        Tool.SetCallAddEnd((isSuccess, message) => ShowToast(isSuccess ? Sent : message));
        // What the tool calls here loads a new batch; it closes nothing.
        Tool.SetCloseDialog(OnClickChange);
        OnClickChange();
    }

    protected override void Created()
    {
        Bind("buttonPanel/changeButton", OnClickChange);
        Bind("buttonPanel/addButton", OnClickAdd);
        Bind("searchPanel/Button", OnClickSearch);
        Bind("deleteButtonPanel/backButton", OnClickBackNewFriend);
        searchText.Submitted.Add(_ => OnClickSearch());
    }

    protected override void Tick() => ShowDeed("buttonPanel/addButton", FriendBook.RequestsLeft < 1, "全部添加", "明天再加");

    private void OnClickChange()
    {
        var button = Object.Need<Button>("buttonPanel/changeButton");
        // Stays off until the tool calls back, so that a second tap can't ask for another batch
        // meanwhile.
        button.Interactive = false;
        Object.Need<ScrollView>("ScrollView").ScrollToStart();
        Tool.GenerateNewFriendData(() =>
        {
            button.Interactive = true;
            Object.Need("ScrollView/empty").ActiveSelf = Tool.recommendFriendList.Count == 0;
        });
    }

    private void OnClickAdd()
    {
        if (FriendBook.Room < 1)
            ShowToast(FriendBook.NoRoom);
        else if (FriendBook.RequestsLeft < 1)
            ShowToast(FriendBook.NoRequestsLeft);
        else if (Tool.recommendFriendList.Count > 0)
        {
            var button = Object.Need<Button>("buttonPanel/addButton");
            button.Interactive = false;
            // Both limits are at least 1 here, and the smaller one counts: with 9 players listed,
            // room for 5 and 3 requests left, only the first 3 are asked.
            Tool.Ask([.. Tool.recommendFriendList.Take(Math.Min(FriendBook.Room, FriendBook.RequestsLeft))],
                isCounted: true, _ => button.Interactive = true);
        }
    }

    private void OnClickSearch()
    {
        string id = searchText.Text.Trim();
        var button = Object.Need<Button>("searchPanel/Button");

        // The enter key also asks while an answer is under way, and both players would be listed.
        if (id.Length == 0 || !button.Interactive)
            return;

        ShowSearch(true);
        // The last result goes before the id is checked, so searching for one's own id leaves the
        // panel empty.
        VantorFunction.DestroyAllChild(Found);

        if (id == ResourceManager.Instance.UserData!.userId)
            ShowToast("无法添加自己为好友");
        else
        {
            button.Interactive = false;
            Server.RequestSearchFriend(id, found =>
            {
                button.Interactive = true;
                // The answer can come after the page is gone, and then there is nothing left to
                // show it on.
                if (this.Alive() == null)
                    return;

                // Null means that the request failed. An answer with an empty list means that
                // nobody has this id, and reaches ShowFound as a null player.
                if (found == null)
                    ShowToast("现在连不上服务器，请稍后再找");
                else
                    ShowFound(found.friends.FirstOrDefault());
            });
        }
    }

    private void ShowFound(UserFriend? player)
    {
        if (player == null)
            ShowToast("该玩家账号不存在");
        else if (player.type == (int)FriendType.Good)
            ShowToast("ta已经是您的好友");
        else
            Tool.AddFriendItem(Found, player);
    }

    private void OnClickBackNewFriend()
    {
        ShowSearch(false);
        searchText.Text = "";
    }

    private void ShowSearch(bool isShown)
    {
        ShowBackButtons(isShown);
        Object.Need("ScrollView").ActiveSelf = !isShown;
        Object.Need("searchResultPanel").ActiveSelf = isShown;
    }
}
