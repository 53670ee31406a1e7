using ClientDefine;
using Engine;
using KVX;
using Zodizi;
using ZodiziHouseScene;

namespace Game.Tests.Hall;

/// <summary>A player of the hall at day 40 with no friends yet, in the town of the local server.</summary>
public abstract class SocialStage : OnlineStage
{
    protected const int Hour = 3600, Day = 86400;

    protected SocialStage()
    {
        Records.UserData!.userId = ProxyCollection.userProxy.data.userId = "20001";
        Player.giveFriendCountTimestamp = Player.getFriendCountTimestamp = GameRule.Time.currentStamp;
        Player.addFriendCountTimestamp = Player.friendAskHelpTimestamp = Player.robotUpdateTimestamp = GameRule.Time.currentStamp;
        KVX.MessageCenter.AddMessageListener(typeof(MainViewMediator).FullName!, Told.Add);
    }

    protected static Store.UserFriends Book => Records.UserFriends!;

    protected static int Bottles => Owned(Player.bag.ownedPowerBottles, "15");

    /// <summary>What the hall's main view was told.</summary>
    protected List<MsgEvent> Told { get; } = [];

    /// <summary>Friends at these days, whose ids count up from 100001. They have no plans for today.</summary>
    protected static List<Store.UserFriend> MakeRobots(params IEnumerable<int> days)
    {
        List<Store.UserFriend> robots =
            [.. days.Select((day, i) => new Store.UserFriend { id = $"{100001 + i}", day = day, isRobot = 1, robotIsUpdate = 1 })];
        Book.friends.AddRange(robots);
        return robots;
    }

    protected static List<SceneObject> Rows<T>(BaseDialog popup) where T : Component =>
        [.. popup.Object.GetAllBelow<T>(hidden: false).Select(row => row.Object).OrderByDescending(row => row.Position.Y)];

    /// <summary>A star for each pass of the level that the ladder shows, a line for each that is missing.</summary>
    protected static string Marks(Review.MasterChallengeDialog ladder) =>
        string.Concat(ladder.Object.Need("Bottom/Level").Children.Select(item => item.Children[0].Active ? '*' : '-'));

    protected void Press(BaseDialog popup, string path) => TapOn(popup.Object.Need(path));

    protected void CutLine(bool isCut = true) => Cut(_ => isCut);

    /// <summary>Makes a friend of a neighbour, on the server.</summary>
    protected void Befriend(string neighbour)
    {
        ResqusetTool.Instance.RequestAgreeFriendApplay(neighbour, null);
        World.Advance(0.5);
    }
}
