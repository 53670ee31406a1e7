using System.Collections;
using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>
/// Fills a list with players to befriend: a few that the server recommends, and robots as long as there is room for some.
/// </summary>
/// <param name="pDlg">The component that runs the adding of rows, one in each frame.</param>
public sealed class RecommendFriendTool(Component pDlg, SceneObject pContentTrans, Template pItemPrefab, int pFriendCount)
{
    private const int LongList = 6;

    private readonly List<RemindFriendItemController> rows = [];
    private CallAddEnd? mCallAddEnd;
    private CloseDialog? mCloseDialog;

    private static ResqusetTool Server => ResqusetTool.Instance;

    /// <param name="message">Why the request can't be sent; "" when it was.</param>
    public delegate void CallAddEnd(bool isSuccess, string message);

    public delegate void CallGenerateEnd();

    public delegate void CloseDialog();

    public List<UserFriend> recommendFriendList { get; private set; } = [];

    /// <summary>Returns a shuffled copy of a list.</summary>
    public static List<UserFriend> RandomSortList(IEnumerable<UserFriend> list)
    {
        List<UserFriend> shuffled = [.. list];
        Function.RandomList(shuffled);
        return shuffled;
    }

    public void SetCallAddEnd(CallAddEnd callback) => mCallAddEnd = callback;

    /// <summary>Sets what runs when all recommended players have been asked.</summary>
    public void SetCloseDialog(CloseDialog callback) => mCloseDialog = callback;

    /// <param name="pCallEnd">Runs when the list is complete.</param>
    public void GenerateNewFriendData(CallGenerateEnd? pCallEnd = null)
    {
        Show([], null);
        Server.RequestRecommendFriends(found =>
        {
            int mostReal = FriendRobot.Instance.GetAllLastRobotFriendType().Count == 0 ? pFriendCount
                : pFriendCount >= LongList ? 3
                : 2;
            List<UserFriend> real = [.. found?.friends.Take(mostReal) ?? []];
            if (real.Count == pFriendCount)
                Finish(real, []);
            else
                Server.RequestRandomRobotName2(pFriendCount - real.Count, robots => Finish(real, robots));
        });

        void Finish(List<UserFriend> real, List<UserFriend> robots)
        {
            if (pContentTrans.Alive() == null)
                return;

            FriendRobot.Instance.GenerateRobotFriends(robots);
            Show(RandomSortList(robots.Concat(real).Where(player => player.id.Length > 0)), pCallEnd);
        }
    }

    public void AddNewFriendItem(UserFriend player) => AddFriendItem(pContentTrans, player);

    public void AddFriendItem(SceneObject content, UserFriend player)
    {
        var row = pItemPrefab.Make(content).Get<RemindFriendItemController>()!;
        row.InitData(player);
        row.SetCallAddEnd((isSuccess, message) =>
        {
            mCallAddEnd?.Invoke(isSuccess, message);
            if (isSuccess)
                Remove([player]);
        });
        rows.Add(row);
    }

    /// <summary>Sends requests to several at once.</summary>
    /// <param name="isCounted">Whether they count against the day's allowance.</param>
    /// <param name="answered">Is told whether the requests were sent, before the rows are removed.</param>
    public void Ask(List<UserFriend> players, bool isCounted, Action<bool> answered) =>
        Server.ApplyFriends(players, isSent =>
        {
            answered(isSent);
            if (!isSent)
                return;

            if (isCounted)
                ClientDefineFunction.CountAddFriend(FriendBook.Player, players.Count);

            mCallAddEnd?.Invoke(true, "");
            Remove(players);
        });

    private void Remove(List<UserFriend> asked)
    {
        // A player who was searched for may be in the list of recommended ones too.
        rows.FindAll(row => IsAsked(row.mFriendInfo)).ForEach(row => row.GetPowerRemoveItem());
        rows.RemoveAll(row => IsAsked(row.mFriendInfo));
        bool wasLast = recommendFriendList.RemoveAll(IsAsked) > 0 && recommendFriendList.Count == 0;
        if (wasLast && pContentTrans.Alive() != null)
            mCloseDialog?.Invoke();

        bool IsAsked(UserFriend player) => asked.Exists(other => other.id == player.id);
    }

    private void Show(List<UserFriend> players, CallGenerateEnd? shown)
    {
        VantorFunction.DestroyAllChild(pContentTrans);
        rows.RemoveAll(row => row.IsDestroyed);
        recommendFriendList = players;
        pDlg.Run(AddRows());

        IEnumerator AddRows()
        {
            foreach (var player in players.ToArray())
            {
                // Meanwhile another list may have arrived, or this player may have been asked.
                if (recommendFriendList != players)
                    yield break;
                if (!players.Contains(player))
                    continue;

                AddNewFriendItem(player);
                yield return Wait.EndOfFrame;
            }

            shown?.Invoke();
        }
    }
}
