using System.Collections;
using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>Fills a list with players to befriend: a few that the server recommends, and robots as long as there is room for some.</summary>
/// <param name="pDlg">Adds the rows, one a frame.</param>
public sealed class RecommendFriendTool(Component pDlg, SceneObject pContentTrans, Template pItemPrefab, int pFriendCount)
{
    private const int LongList = 6;

    private readonly List<RemindFriendItemController> rows = [];
    private CallAddEnd? mCallAddEnd;
    private Action? mCloseDialog;

    public delegate void CallAddEnd(bool isSuccess, string message);

    public List<UserFriend> recommendFriendList { get; private set; } = [];

    /// <summary>Hears of the players that were asked.</summary>
    public event Action<List<UserFriend>>? Asked;

    public void SetCallAddEnd(CallAddEnd callback) => mCallAddEnd = callback;

    /// <summary>Runs when all were asked.</summary>
    public void SetCloseDialog(Action callback) => mCloseDialog = callback;

    public void GenerateNewFriendData(Action pCallEnd)
    {
        Show([]);
        ResqusetTool.Instance.RequestRecommendFriends(found =>
        {
            int mostReal = FriendRobot.Instance.GetAllLastRobotFriendType().Count == 0 ? pFriendCount : pFriendCount >= LongList ? 3 : 2;
            List<UserFriend> real = [.. found?.friends.Take(mostReal) ?? []];
            if (real.Count == pFriendCount) Finish(real, []);
            else ResqusetTool.Instance.RequestRandomRobotName2(pFriendCount - real.Count, robots => Finish(real, robots));
        });

        void Finish(List<UserFriend> real, List<UserFriend> robots)
        {
            if (pContentTrans.Alive() == null) return;
            FriendRobot.Instance.GenerateRobotFriends(robots);
            List<UserFriend> all = [.. robots.Concat(real).Where(player => player.id.Length > 0)];
            Function.RandomList(all);
            Show(all);
            pCallEnd();
        }
    }

    public void AddFriendItem(SceneObject content, UserFriend player)
    {
        var row = pItemPrefab.Make(content).Get<RemindFriendItemController>()!;
        row.InitData(player, () => OnClickAdd(player));
        rows.Add(row);
    }

    /// <summary>Sends requests, and takes the rows of these players away when the server has them.</summary>
    /// <param name="isCounted">Whether they count against the day's allowance.</param>
    /// <param name="answered">Runs first, also when the requests couldn't be sent.</param>
    public void Ask(List<UserFriend> players, bool isCounted = true, Action? answered = null) => ResqusetTool.Instance.ApplyFriends(players, isSent =>
    {
        answered?.Invoke();
        if (!isSent) return;
        if (isCounted) ClientDefineFunction.CountAddFriend(FriendBook.Player, players.Count);
        Asked?.Invoke(players);
        if (pContentTrans.Alive() == null) return;
        mCallAddEnd?.Invoke(true, "");
        Remove(id => players.Exists(player => player.id == id));
    });

    private void OnClickAdd(UserFriend player)
    {
        if (FriendBook.Room < 0) mCallAddEnd?.Invoke(false, FriendBook.NoRoom);
        else if (FriendBook.RequestsLeft < 1) mCallAddEnd?.Invoke(false, FriendBook.NoRequestsLeft);
        else Ask([player]);
    }

    private void Remove(Predicate<string> isGone)
    {
        rows.RemoveAll(row => row.IsDestroyed);
        var leaving = rows.FindAll(row => isGone(row.Name));
        leaving.ForEach(row => row.Leave());
        rows.RemoveAll(leaving.Contains);
        if (recommendFriendList.RemoveAll(player => isGone(player.id)) > 0 && recommendFriendList.Count == 0) mCloseDialog?.Invoke();
    }

    private void Show(List<UserFriend> players)
    {
        VantorFunction.DestroyAllChild(pContentTrans);
        recommendFriendList = players;
        pDlg.Run(AddRows());

        IEnumerator AddRows()
        {
            foreach (var player in players.ToArray())
            {
                // Another list may have come, or everybody been asked already.
                if (recommendFriendList != players || !players.Contains(player)) continue;
                AddFriendItem(pContentTrans, player);
                yield return Wait.EndOfFrame;
            }
        }
    }
}

/// <summary>A player who could become a friend. Where the template has room for it, they say hello.</summary>
public sealed class RemindFriendItemController : Component
{
    private const float Sliding = 0.5f, Leaving = 0.7f, Away = -860;

    private static readonly string[] addWord = ["可以加个好友吗？每天互相赠送体力瓶哦！", "比比我们谁闯关更快？", "如果遇到难关，交给我好了。"];

    private SceneObject mainPanel => Object.Need("mainPanel");

    private Text? Greeting => mainPanel.Find("speak/Text")?.Get<Text>();

    public void InitData(UserFriend player, Action add)
    {
        Object.Name = player.id;
        mainPanel.ShowPlayer(player);
        mainPanel.Write("day/Text", $"第{player.day}天");
        mainPanel.Need<Button>("add").AddClickMethod(add, system: false, SoundAudioEnum.Yard_ShopGoodsSound);
        Greeting?.Text = Function.AnyOf(addWord);
    }

    public void Leave()
    {
        if (Greeting == null)
        {
            Object.Destroy();
            return;
        }
        // A second tap must not earn a second bottle.
        mainPanel.Need<Button>("add").Interactive = false;
        mainPanel.MoveXTo(Away, Sliding).Ease(Ease.InBack);
        After(Leaving, () => Object.Destroy());
    }
}
