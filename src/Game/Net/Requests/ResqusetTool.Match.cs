using System.Globalization;
using ClientDefine;
using Definition;
using KVX;
using static ClientDefine.Store;

/// <summary>
/// The hall's ranked match, which runs in numbered rounds. For each round, the player gets the levels and a room of players and robots,
/// sends the scores, and sees the ranking. The prizes depend on the grade, and so does who climbs or falls to another one. All requests go
/// through <see cref="AskHall"/>.
/// </summary>
public sealed partial class ResqusetTool
{
    /// <summary>The ids of robots are their numbers above this one.</summary>
    private const int FirstRobot = 1000000000;

    private static ZodiziMatch Match => Hall.ZodiziMatchData!;

    /// <summary>Asks which round it is. As long as a prize waits, the old round stays.</summary>
    public void RequestMatchIssueTime(CallHttpResponse? callback)
    {
        if (Match.matchRewardState != 0)
        {
            Log.Info($"RequestMatchIssueTime return: matchRewardState --{Match.matchRewardState}");
            callback?.Invoke();
            return;
        }

        AskHall<_MatchResponseBean>(Server.Request_Match_IssueTime, null, showWaiting: false, data =>
        {
            if (data.STE.id != null)
                BeginRound(data.STE);

            callback?.Invoke();
        }, () => callback?.Invoke());
    }

    private static void BeginRound(_MatchResponseData round)
    {
        if (Match.issueId != round.id)
        {
            Match.lastIssueId = Match.issueId;
            Match.issueId = round.id!;
            Match.lastRoomId = Match.roomId;
            Match.roomId = "";
            Match.matchLastEndTimestamp = Match.matchEndTimestamp;
        }

        Match.matchBeginTimestamp = StampOf(round.stime, "0");
        Match.matchEndTimestamp = StampOf(round.etime);
        if (Match.matchLastEndTimestamp.Length == 0 || _ToInt64(Match.matchBeginTimestamp) < _ToInt64(Match.matchLastEndTimestamp))
            Match.matchLastEndTimestamp = "0";

        Hall.SaveZodiziMatchData();
    }

    public void RequestMatchIssueInfo(string issue, CallSimpleResponse? callback)
    {
        var bean = new _MatchIssueInfoRequestBean { uid = HallUser, num = _ToInt32(issue), duanwei = (int)Match.grade };
        AskHall<_MatchIssueInfoResponseBean>(Server.Request_Match_IssueInfo, bean, showWaiting: false, data =>
        {
            Match.levelIds = [.. ThisFunction.SplitComma(data.STE.gk)];
            Match.roomId = data.STE.roomid ?? "";
            Hall.SaveZodiziMatchData();
            callback?.Invoke(true);
        }, () => callback?.Invoke(false));
    }

    public void RequestMatchUpload(MatchScoreHistory_Upload score, CallSimpleResponse? callback)
    {
        Log.Info("--RequestMatchUpload--");
        var bean = new MatchUploadRequestBean
        {
            uid = HallUser,
            num = score.num,
            roomid = score.roomid,
            gk = score.gk,
            scores = score.scores,
            cats = score.cats,
        };
        AskHall<_MatchUploadResponseBean>(
            Server.Request_Match_Upload, bean, showWaiting: false, _ => callback?.Invoke(true), () => callback?.Invoke(false));
    }

    /// <summary>The ranking of the room, and then the names and heads behind it that aren't known yet.</summary>
    public void RequestMatchIssueRank(CallSimpleResponse? callback)
    {
        string issue = Match.rankIssueId;
        string room = Match.roomId.Length > 0 ? Match.roomId : Match.lastRoomId;
        var bean = new _MatchIssueRankRequestBean { uid = HallUser, num = _ToInt32(issue), roomid = _ToInt32(room) };
        AskHall<_MatchIssueRankResponseBean>(Server.Request_Match_IssueRank, bean, showWaiting: false, data =>
        {
            // An empty ranking would end a round without its prize, and one of the round before would pass for the new one's.
            if (data.STE == null || Match.rankIssueId != issue)
            {
                callback?.Invoke(false);
                return;
            }

            Match.userRankList = [.. data.STE.Select(ReadRank)];
            Hall.SaveZodiziMatchData();
            FetchProfiles(callback);
        }, () => callback?.Invoke(false));
    }

    private static UserMatchLevelInfo ReadRank(_MatchIssueRankResponseData row)
    {
        List<UserMatchLevelInfo_Game> games =
        [
            _GetScoreInfo(row.gk1score, row.gk1cat),
            _GetScoreInfo(row.gk2score, row.gk2cat),
            _GetScoreInfo(row.gk3score, row.gk3cat),
            _GetScoreInfo(row.gk4score, row.gk4cat),
            _GetScoreInfo(row.gk5score, row.gk5cat),
        ];
        return new()
        {
            id = row.uid ?? "",
            rankTimestamp = StampOf(row.times),
            issueId = Match.rankIssueId,
            gameInfoList = games,
            allScore = int.CreateSaturating(games.Sum(game => (long)game.score)),
        };

        static UserMatchLevelInfo_Game _GetScoreInfo(string? score, string? cat) => new() { score = _ToInt32(score), cat = cat ?? "" };
    }

    /// <summary>Fetches the names and heads behind the ranking that aren't known yet: those of players, and then those of robots.</summary>
    private void FetchProfiles(CallSimpleResponse? callback)
    {
        var known = Global.g_zodizi_match_rankPlayerInfo;
        var (players, robots) = ListUnknown(known);
        Log.Info($"player num:{players.Count}");

        if (players.Count == 0)
        {
            FetchRobots("RequestMatchRobotDetail num:");
            return;
        }

        RequestFriendDetail(players, found =>
        {
            Log.Info($"RequestFriendDetail num:{found!.friends.Count}");
            known.AddRange(found.friends);

            if (robots.Count > 0)
                Log.Info($"request robot num:{robots.Count}");

            FetchRobots("Response robot num:");
        });

        void FetchRobots(string nameInLog)
        {
            if (robots.Count == 0)
            {
                callback?.Invoke(true);
                return;
            }

            RequestMatchRobotDetail(robots, found =>
            {
                Log.Info($"{nameInLog}{found!.friends.Count}");
                known.AddRange(found.friends);
                callback?.Invoke(true);
            });
        }
    }

    /// <summary>
    /// The ids of those in the ranking whose profiles are missing or have no head. The player's own profile is written anew, without a
    /// request.
    /// </summary>
    private static (List<string> Players, List<string> Robots) ListUnknown(List<UserFriend> known)
    {
        var players = new List<string>();
        var robots = new List<string>();
        foreach (string id in Match.userRankList.Select(entry => entry.id))
        {
            if (id != HallUserId && known.Exists(profile => profile.id == id && profile.headUrl.Length > 0))
                continue;

            known.RemoveAll(profile => profile.id == id);

            long number = _ToInt64(id);
            if (id == HallUserId)
                known.Add(DescribeSelf());
            else if (number > FirstRobot)
                robots.Add(Text(number - FirstRobot));
            else
                players.Add(id);
        }

        return (players, robots);
    }

    private static UserFriend DescribeSelf()
    {
        int day = HallPlayer.day_progress;
        var user = Hall.UserData!;
        return new()
        {
            id = HallUserId,
            shopLevel = Hall.ZodiziShopEditData?.datas.TakeWhile(row => row.unlockDay <= day).LastOrDefault()?.level ?? -1,
            nickname = user.nickname,
            sex = user.sex,
            headUrl = user.headUrl,
            day = day,
        };
    }

    public void RequestMatchRobotDetail(List<string> numbers, CallRequestFriendDetail? callback) =>
        RequestMatchRobotDetail(string.Join('|', numbers), callback);

    public void RequestMatchRobotDetail(string numbers, CallRequestFriendDetail? callback)
    {
        var found = new UserFriends();
        var bean = new _MatchRobotDetailRequestBean { nameid = numbers };
        AskHall<_MatchRobotDetailResponseBean>(Server.Request_Match_RobotsDetail, bean, showWaiting: false, data =>
        {
            found.friends = [.. (data.STE ?? []).Select(robot => ReadMatchRobot(_ToInt32(robot.id), robot.names))];
            callback?.Invoke(found);
        }, () => callback?.Invoke(found));
    }

    private static UserFriend ReadMatchRobot(int number, string? name) => new()
    {
        id = Text((long)number + FirstRobot),
        nickname = name ?? "",
        headUrl = $"{NetSettings.Current.RobotPictures}img/tz/{number}.jpg",

        // The server numbers its robots by their sex, and these are men.
        sex = number is >= 10000 and <= 53831 ? 1 : 0,
    };

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    public void RequestMatchRankReward(CallHttpResponse? callback)
    {
        var bean = new _MatchRankRewardRequestBean { duanwei = (int)Match.grade };
        AskHall<_MatchRankRewardResponseBean>(Server.Request_Match_RankReward, bean, showWaiting: false, data =>
        {
            Hall.MatchRankRewardData.Clear();
            Hall.MatchRankRewardData.AddRange((data.STE ?? []).Select(row => new MatchRankReward
            {
                duanwei = _ToInt32(row.duanwei),
                pmin = _ToInt32(row.pmin),
                pmax = _ToInt32(row.pmax),
                prizes = row.prizes ?? "",
                imgid = _ToInt32(row.imgid),
            }));
            callback?.Invoke();
        }, () => callback?.Invoke());
    }

    public void RequestMatchRankUpDownRule(CallHttpResponse? callback)
    {
        var bean = new _MatchRankUpDownRuleRequestBean { duanwei = (int)Match.grade };
        AskHall<_MatchRankUpDownRuleResponseBean>(Server.Request_Match_RankUpDownRule, bean, showWaiting: false, data =>
        {
            if (data.STE is [var rule, ..])
            {
                Hall.SaveMatchRankUpDownRuleData(new MatchRankUpDownRule
                {
                    duanwei = _ToInt32(rule.duanwei),
                    up = _ToInt32(rule.up),
                    down = _ToInt32(rule.down),
                });
            }

            callback?.Invoke();
        }, () => callback?.Invoke());
    }

    /// <summary>Reports what was bought with stars.</summary>
    public void RequestStarShopBuy(int propid, int stars, BuyByStarGoodsType type, CallSimpleResponse? callback)
    {
        var bean = new _StarBuyRequestBean
        {
            uid = HallUser,
            channel = Channel,
            version = Version,
            propid = propid,
            gk = HallPlayer.day_progress,
            price = stars,
            type = (int)type,
        };
        var waiting = ShowWaiting();
        AskHall<UserResponseBean>(Server.Request_ShopBuy, bean, showWaiting: false, _ =>
        {
            try
            {
                callback?.Invoke(true);
            }
            finally
            {
                waiting?.Dismiss();
            }
        }, () =>
        {
            waiting?.Dismiss();
            callback?.Invoke(false);
        });
    }
}
