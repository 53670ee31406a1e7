/*
 * Runs the hall's own request code against the local server, so that saves, requests and answers
 * are checked together. The constructor loads the hall's data into its shared ResourceManager and
 * gives it the registered player's number. A request only starts something: its callback may come
 * later, so the tests call Play to let the game tick before they look at the result. Sync fetches
 * the friends anew and merges them into the hall's list.
 */
using ClientDefine;
using KVX;
using QVFW;

namespace LocalServer.Tests;

/// <summary>The friends of the hall, from its saves to the neighbours and back.</summary>
public sealed class HallRequestTests : IDisposable
{
    private readonly GameWithServer game = new GameWithServer().Register();

    public HallRequestTests()
    {
        KVX.Rule.Logon.LoadPresetResource();
        Hall.LoadUserData();
        Hall.LoadPlayerData();
        Hall.LoadUserFriendsData();
        // Must follow the loading, which provides UserData, and makes the hall ask as the account
        // that the server knows.
        Hall.UserData!.userId = $"{game.Player}";
    }

    private static ResourceManager Hall => ResourceManager.Instance;

    private static ResqusetTool Tool => ResqusetTool.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Friends_are_found_asked_and_kept_even_when_they_leave()
    {
        List<Store.UserFriend> found = [];
        Tool.RequestRecommendFriends(friends => found = friends!.friends);
        Play();
        Assert.Equal(9, found.Count);
        Assert.All(found, friend => Assert.True(friend is { nickname.Length: > 0, shopLevel: > 0 }));

        Tool.ApplyFriends(found[..2], null);
        Play();
        // Those who were asked accept only after a while, so the clock moves before the list is
        // fetched.
        game.Pass(.1);
        Sync();
        Assert.Equal(found[..2].Select(friend => friend.id).Order(), Hall.UserFriends!.friends.Select(friend => friend.id).Order());

        // A mark that only the hall has set. Fetching the list again must not wipe it out, nor
        // drop the deleted friend, who stays with isDeleted 1.
        Hall.UserFriends.friends[0].isGiven = 1;
        Tool.DeleteFriends([found[0].id], null);
        Play();
        Sync();
        Assert.Equal([found[0].id], Hall.UserFriends.friends.Where(friend => friend.isDeleted == 1).Select(friend => friend.id));
        Assert.Equal(1, Hall.UserFriends.friends[0].isGiven);
    }

    [Fact]
    public void Robots_never_reach_the_server()
    {
        var robot = new Store.UserFriend { id = "100001", isRobot = 1, robotType = 1 };
        Hall.UserFriends!.friends.Add(robot);
        Hall.UserFriends.robots.Add(robot);
        // Without a network only what the hall settles by itself can succeed: both calls for the
        // robot report true before any tick.
        SysConfig.NetOn = false;
        var heard = new List<bool>();

        Tool.LevelHelp("100001", heard.Add);
        Assert.Single(Hall.UserFriends.robotMessage);
        Tool.DeleteFriends(["100001"], heard.Add);
        Assert.Equal([true, true], heard);
        // The robot's message goes together with the robot.
        Assert.Empty(Hall.UserFriends.robotMessage);

        // All others hear that there is no network, but not at once.
        Tool.LevelHelp("1001", heard.Add);
        Assert.Equal(2, heard.Count);
        Play();
        Assert.Equal([true, true, false], heard);
    }

    [Fact]
    public void A_robots_gift_is_taken_once_even_when_the_others_could_not_be_had()
    {
        var robot = new Store.UserFriend { id = "100001", isRobot = 1, robotType = 1 };
        Hall.UserFriends!.friends.Add(robot);
        Hall.UserFriends.robotMessage.Add(
            new Store.RobotMessage { id = "2,100001,1700000000", messageType = 2, robotId = robot.id, timestamp = "1700000000" });
        SysConfig.NetOn = false;
        int bottles = CountBottles();
        var heard = new List<bool>();
        for (int tries = 0; tries < 2; tries++)
        {
            // One gift is the robot's, the other needs the server. The whole call therefore
            // reports false both times, but the robot's bottle is handed out by the first: 3
            // bottles become 4, and the second try must not make them 5.
            Tool.ReceivePower(["100001,1700000000", "1001,1700000000"], heard.Add);
            Play();
        }

        Assert.Equal([false, false], heard);
        Assert.Equal(bottles + 1, CountBottles());

        static int CountBottles() => Hall.PlayerData!.bag.ownedPowerBottles.Sum(bottle => bottle.count);
    }

    [Fact]
    public void Of_too_many_gifts_the_oldest_go_and_the_player_may_take_the_others_at_once()
    {
        // The server has to hear of a gift that no robot sent, and answers later.
        Hall.UserFriends!.robotMessage.AddRange(Enumerable.Range(1, 102).Select(age => new Store.RobotMessage
        {
            messageType = (int)FriendRobot.RobotMessageType.GivePower,
            robotId = age == 102 ? "" : "100001",
            timestamp = $"{game.Now - age}",
        }));
        List<Store.FriendMessage> gifts = [];
        Tool.RequestFriendsMessage(inbox =>
        {
            // Copies the gifts before clearing the list, as a player does who takes them all while
            // the server's answer is still on its way.
            gifts = [.. inbox.getPower];
            inbox.getPower.Clear();
        });
        Play();

        // Of the ages 1 to 102 the newest 100 remain, newest first; 101 and 102 are dropped. Now
        // is read again here, so the ticks in Play must not move the clock.
        Assert.Equal(Enumerable.Range(1, 100).Select(age => $"{game.Now - age}"), gifts.Select(gift => gift.timestamp));
    }

    [Fact]
    public void The_region_is_ranked_and_remembered()
    {
        List<Store.UserFriend> ranking = [];
        Tool.RequestRegionalRanking(list => ranking = list);
        Play();

        Assert.Equal(48, ranking.Count);
        // Sorting keeps equal days in place, so ties don't matter.
        Assert.Equal(ranking.Select(player => player.day).OrderDescending(), ranking.Select(player => player.day));
        Assert.Equal("猫尾镇", Hall.UserData!.citys);
        Tool.RequestRandomRobotName(null);
        Play();
        Assert.Equal(25, Hall.UserFriends!.randomRobots.Count(robot => robot is { nickname.Length: > 2, headUrl.Length: > 0 }));
    }

    private void Sync()
    {
        Tool.RequestFriends2(null);
        Play();
    }

    private void Play()
    {
        // Answers are handed over during ticks, and a few are needed until a request has gone out
        // and come back.
        for (int tick = 0; tick < 4; tick++)
        {
            game.Tick();
        }
    }
}
