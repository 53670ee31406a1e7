/*
 * Holds what the ranking dialogs share, while each subclass decides in ShowTab what a tab shows
 * and requests. OnDialogAwake sends the three tab buttons to ShowTab, and ShowPanel switches the
 * panels. Lists that arrive end in Fill, which puts the player's current data into them and writes
 * the rank and the rows.
 */
using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>Rankings of players by the day that they have reached: a list under each tab, and the player's own place below it.</summary>
public abstract class PlayerRankings : Zodizi.BaseDialog
{
    private const string Me = "我", Title = "排  名";

    private static ResourceManager Records => ResourceManager.Instance;

    public enum BigTabType
    {
        None = 0,
        Friend = 1,
        Place = 2,
        Master = 3,
    }

    public Text title { get; set; } = null!;

    public SceneObject friendRankingPanel { get; set; } = null!;

    public SceneObject placeRankingPanel { get; set; } = null!;

    public SceneObject masterRankingPanel { get; set; } = null!;

    public Button btn_friend { get; set; } = null!;

    public Button btn_place { get; set; } = null!;

    public Button btn_master { get; set; } = null!;

    public SceneObject warning { get; set; } = null!;

    /// <summary>The tab that the player opened last.</summary>
    protected BigTabType mTab { get; set; }

    internal static User User => Records.UserData!;

    public void InitData(int tab) => ShowTab(tab);

    public abstract void ShowTab(int tab);

    protected override void OnDialogAwake()
    {
        AddClick_Close("btn_close");
        btn_friend.AddClickMethod(() => ShowTab((int)BigTabType.Friend));
        btn_place.AddClickMethod(() => ShowTab((int)BigTabType.Place));
        btn_master.AddClickMethod(() => ShowTab((int)BigTabType.Master));
    }

    protected override void OnDialogStart() => GameRule.Friend.CheckFriendEveryTimestamp();

    /// <summary>
    /// Built afresh from local data at each call, so the day is the present day_progress, and the
    /// name reads 我 in place of a nickname.
    /// </summary>
    protected static UserFriend SetMyDataToRank() => new()
    {
        id = User.userId,
        shopLevel = GameRule.Business.GetShopLevelByDay(),
        nickname = Me,
        sex = User.sex,
        headUrl = User.headUrl,
        day = Records.PlayerData!.day_progress,
    };

    protected static void SetMyData(SceneObject panel) => panel.Need("myRankingPanel").ShowPlayer(SetMyDataToRank());

    protected void ShowPanel(BigTabType tab)
    {
        foreach (var (kind, button, panel) in (ReadOnlySpan<(BigTabType, Button, SceneObject)>)
            [
                (BigTabType.Friend, btn_friend, friendRankingPanel), (BigTabType.Place, btn_place, placeRankingPanel),
                (BigTabType.Master, btn_master, masterRankingPanel)
            ])
        {
            button.Object.LightTab(kind == tab);
            panel.ActiveSelf = kind == tab;
        }

        warning.ActiveSelf = tab == BigTabType.Place;
        // Has to follow the loop, because ShowTitle reads whether placeRankingPanel is active.
        ShowTitle();
    }

    /// <summary>
    /// The sort is stable and the player is appended last, so friends come first in a tie: with
    /// friends on days 9 and 7 and the player on 7, the player is third.
    /// </summary>
    protected void AddFriendRankingList() =>
        Fill(friendRankingPanel, [.. FriendBook.Friends.Append(SetMyDataToRank()).OrderByDescending(player => player.day)]);

    protected void AddPlaceRankingList(List<UserFriend> players)
    {
        Fill(placeRankingPanel, players);

        // The town's name may have arrived with the list.
        ShowTitle();
    }

    /// <summary>
    /// Expects players in ranking order and changes that list: the player's entry is replaced where
    /// it stands, without sorting again. Index 2 gives rank 3; a player who isn't in the list gets
    /// 未入榜 and no row is added.
    /// </summary>
    protected static void Fill(SceneObject panel, List<UserFriend> players)
    {
        int own = players.FindIndex(player => player.id == User.userId);
        if (own >= 0)
            players[own] = SetMyDataToRank();

        panel.Write("myRankingPanel/myRanking/Text", own < 0 ? "未入榜" : $"{own + 1}");
        panel.Need("empty").ActiveSelf = players.Count == 0;
        panel.Need<ListView>("list").Show(players.Count, row => row.Get<RankingItemController>()!.InitData(players[row.Index], row.Index));
    }

    /// <summary>
    /// The town's name needs both the active place panel and a non-empty citys; otherwise the
    /// standard title stays.
    /// </summary>
    private void ShowTitle() => title.Text = placeRankingPanel.ActiveSelf && User.citys.Length > 0 ? User.citys : Title;
}
