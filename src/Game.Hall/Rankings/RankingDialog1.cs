/*
 * Requests a list each time ShowTab opens its tab: the panel is switched at once and filled when
 * the answer arrives. Friends come from RequestFriends2, while town and masters share AskForTown,
 * which differs only in the button and the method that shows the result.
 */
using Engine;
using static ClientDefine.Store;

namespace Review;

/// <summary>Rankings of friends, town and masters. Each list is requested again whenever its tab is opened.</summary>
public sealed class RankingDialog1 : PlayerRankings
{
    private static ResqusetTool Server => ResqusetTool.Instance;

    public override void ShowTab(int tab)
    {
        mTab = (BigTabType)tab;
        if (mTab > BigTabType.Master)
            return;

        // None (0) falls back to the friends here and in the last branch below, so panel and
        // request agree.
        ShowPanel(mTab == BigTabType.None ? BigTabType.Friend : mTab);

        if (mTab == BigTabType.Place)
            AddPlaceRanking();
        else if (mTab == BigTabType.Master)
            AddMasterRanking();
        else
            AddFriendRanking();
    }

    public void AddFriendRanking()
    {
        // The button stays off until the answer, so further taps on it can't start a second
        // request.
        btn_friend.Interactive = false;
        Server.RequestFriends2(_ =>
        {
            if (IsDestroyed)
                return;

            btn_friend.Interactive = true;
            AddFriendRankingList();
        });
    }

    public void AddPlaceRanking() => AskForTown(btn_place, AddPlaceRankingList);

    /// <summary>Requests the town's players for the list of masters.</summary>
    public void AddMasterRanking() => AskForTown(btn_master, AddMasterRankingList);

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        Array.ForEach([friendRankingPanel, placeRankingPanel, masterRankingPanel], SetMyData);
    }

    private void AddMasterRankingList(List<UserFriend> players) => Fill(masterRankingPanel, players);

    private void AskForTown(Button tab, Action<List<UserFriend>> show)
    {
        tab.Interactive = false;
        Server.RequestRegionalRanking(players =>
        {
            // The answer may come after the dialog was closed; its button and panels must not be
            // touched then.
            if (IsDestroyed)
                return;

            tab.Interactive = true;
            show(players);
        });
    }
}
