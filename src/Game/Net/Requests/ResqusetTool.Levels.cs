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

    [PublicAPI]
    public void RequestCompetitionLevelPrepareData(CompetitionServerReqBaseData data, CallRequestCompetition? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.sid = User.server_id;
        Server.Request_CompetitionLevel_PlayData<CompetitionServerPrepareRecDataWrapper>(
            data, reply => callback?.Invoke(reply?.STE, NetErrorCode.ServerInernal), code => callback?.Invoke(null, code));
    }

    [PublicAPI]
    public void RequestCompetitionFinishLevelData(CompetitionServerFinishLevelReqData data, CallRequestCompetitionFinish? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.serverId = User.server_id;
        Server.Request_CompetitionLevelFinish_PlayData<CompetitionServerFinishRecDataWrapper>(
            data, reply => callback?.Invoke(reply?.STE ?? 0, NetErrorCode.ServerInernal), code => callback?.Invoke(0, code));
    }

    [PublicAPI]
    public void RequestChallengePlayerListData(ChallengeServerReqBaseData data, CallRequestChallenge? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.sid = User.server_id;
        Server.Request_ChallengeLevel_PlayerListData<ChallengeServerPlayerListRecData>(
            data, reply => callback?.Invoke(reply, NetErrorCode.ServerInernal), code => callback?.Invoke(null, code));
    }

    [PublicAPI]
    public void RequestChallengeFinishLevelData(ChallengeServerFinishLevelReqData data, CallRequestChallengeFinish? callback)
    {
        data.uid = UserOrNobody;
        data.channel = Channel;
        data.version = Version;
        data.serverId = User.server_id;
        Server.Request_ChallengeLevelFinish_PlayData<ChallengeServerFinishRecDataWrapper>(
            data, reply => callback?.Invoke(reply?.STE ?? 0, NetErrorCode.ServerInernal), code => callback?.Invoke(0, code));
    }
}
