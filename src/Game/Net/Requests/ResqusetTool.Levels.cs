using System.Globalization;
using ChallengeScene;
using CompetitionScene;
using LevelScene;

/// <summary>Reports of levels, competitions and challenges. The player's identity is written into the caller's record.</summary>
public sealed partial class ResqusetTool
{
    private const string Nobody = "000";

    public delegate void CallRequestCompetition(CompetitionServerPrepareRecData? data, NetErrorCode pErrorCode);

    public delegate void CallRequestCompetitionFinish(int result, NetErrorCode pErrorCode);

    public delegate void CallRequestChallenge(ChallengeServerPlayerListRecData? data, NetErrorCode pErrorCode);

    public delegate void CallRequestChallengeFinish(int result, NetErrorCode pErrorCode);

    private static string UserOrNobody => User.userId.Length > 0 ? User.userId : Nobody;

    public void RequestLevelPlayData(PlayLevelServerData data, CallResponse? callback)
    {
        if (!int.TryParse(UserOrNobody, CultureInfo.InvariantCulture, out int user))
            return;

        data.uid = user;
        data.channel = Channel;
        data.version = Version;
        var (success, error) = EndsOf(callback);
        Server.Request_Level_PlayData(data, success, error);
    }
}
