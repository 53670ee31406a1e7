using Dialog3D;
using KVX;
using KVX.Rule;
using QVFW;
using static RareviZudiriMatchScene.ProConst.ConstValue;

namespace RareviZudiriMatchScene;

/// <summary>What the player has done in the design contest.</summary>
public class RareviZudiriMatchArchive : BaseData
{
    public int joinNums; // designs that were sent, changed ones too
    public List<Score>? scoreHistorys; // the oldest first
    public DesignMatch? curSelectMatch; // the contest that the player cooks for, or whose design waits for its upload
    public long voteTime; // the day to which the next two fields belong
    public int voteStars;
    public int voteReward = Star_10 | Star_20 | Star_50; // the rewards that are not taken yet
    public List<DesignMatch>? joinedList; // the designs whose prize the player hasn't got yet
    public long voteIndex;
}

/// <summary>
/// The save of the contest: first the player's designs, from the kitchen to the prize, then the designer's score, and last the votes on
/// others. Hub and contest share one, since either may write it.
/// </summary>
public partial class RareviZudiriMatchArchiveProxy : BaseDataProxy
{
    public new const string NAME = nameof(RareviZudiriMatchArchiveProxy);
    public const string PATH = "GameData//RareviZudiriMatch//Level.json";

    private const int MostScores = 100;

    /// <summary>In place of the time at which a design was sent: its entry is done with.</summary>
    private const int Settled = 456;

    private static readonly (int Bit, int Votes)[] tiers = [(Star_10, 10), (Star_20, 20), (Star_50, 50)];
    private static readonly PerPlayer<RareviZudiriMatchArchiveProxy> current = new(() => new RareviZudiriMatchArchiveProxy());

    /// <summary>What has been logged already. The hub asks again and again, and one line is enough.</summary>
    private readonly HashSet<long> reported = [];

    public RareviZudiriMatchArchiveProxy() => Load();

    public RareviZudiriMatchArchiveProxy(string name, object data) : base(name, data) => Load();

    public static RareviZudiriMatchArchiveProxy Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    /// <summary>Connects the hub's red dot and the leaderboards with this save.</summary>
    public static void Register()
    {
        SceneNews.Waiting[RedDot.DesktopPlace.SweetMatch] = static () => Current.HasRedPoint();
        Dialog3D.ContestStanding.Current.GetDesignerScore = static () => Current.GetDesignerScore();
    }

    public RareviZudiriMatchArchive RareviZudiriMatch_Archive => (RareviZudiriMatchArchive)Data!;

    public long VoteIndex => Archive.voteIndex;

    private RareviZudiriMatchArchive Archive => RareviZudiriMatch_Archive;

    private void Load()
    {
        SetSerializePath(PATH);
        SetDeserializePath(PATH);
        DeserializeData<RareviZudiriMatchArchive>(false);
    }

    private void Save() => SerializeData(false);

    /// <summary>Notes the contest that the player cooks for. Null when its design was sent or given up.</summary>
    /// <param name="addJoinNums">Whether a contest that ends here counts as one in which the player took part.</param>
    public void SaveSlectMatchItem(DesignMatch? curSelectdata, bool addJoinNums)
    {
        if (curSelectdata == null && addJoinNums)
            Archive.joinNums++;

        Archive.curSelectMatch = curSelectdata;
        Save();
    }

    /// <summary>
    /// Whether a finished design has still to be sent, as when the game was closed in the kitchen. The contest does that when it opens, but
    /// only until its theme ends.
    /// </summary>
    public bool HasDesignToSend() => Archive.curSelectMatch is { HasEnded: false } && DesignUpload.HasPhoto;

    /// <summary>Remembers a design that was sent, in place of an earlier one for the same theme and kind.</summary>
    public void SaveJoinedList(DesignMatch designMatch)
    {
        var joined = Archive.joinedList ??= [];
        int same = joined.FindIndex(entry =>
            (entry.matchId, entry.vtEndTime, entry.maketype) == (designMatch.matchId, designMatch.vtEndTime, designMatch.maketype));
        if (same >= 0)
            joined.RemoveAt(same);

        joined.Add(designMatch);
        Save();
    }

    /// <summary>Forgets designs that the server doesn't know any more.</summary>
    public void KeepOnly(List<JoinedPartsData> known)
    {
        if (Archive.joinedList?.RemoveAll(entry => !known.Exists(part => IsSame(entry, part))) > 0)
            Save();
    }

    private static bool IsSame(DesignMatch entry, JoinedPartsData part) =>
        entry.matchId == part.labelid && entry.designTime == part.times;

    /// <summary>
    /// Whether the player hasn't got the prize of a design yet. The server may say that it was taken, when its answer was lost on the way.
    /// </summary>
    public bool IsPrizeDue(JoinedPartsData part) => Archive.joinedList?.Exists(entry => IsSame(entry, part)) == true;

    /// <summary>Whether the result of a design is out. Votes take a day.</summary>
    public bool HasMatchResult()
    {
        long now = Time.current;
        if (Archive.joinedList?.Find(entry => now >= Time.AddDays(entry.vtEndTime, 1)) is not { } judged)
            return false;

        if (reported.Add(judged.designTime))
        {
            Engine.Log.Warn($"有出结果比赛 奖励没领{judged.matchId},matchName:{judged.mathcName},vtEndTime:"
                + $"{judged.vtEndTime},designTime:{judged.designTime}");
        }

        return true;
    }

    /// <summary>Forgets a design whose prize was taken.</summary>
    public void ModifyJoinedList(string? matchid, long designTime)
    {
        if (Archive.joinedList?.RemoveAll(IsDone) > 0)
            Save();

        bool IsDone(DesignMatch entry)
        {
            Engine.Log.Info($"matchid:{matchid},designTime:{designTime},存档时间：{entry.designTime}");
            bool isTaken = entry.matchId == matchid && entry.designTime == designTime;
            if (isTaken)
                Engine.Log.Info("找到以参赛信息");

            return isTaken || entry.designTime == Settled;
        }
    }

    /// <summary>Adds the score that a design got in its room. Each room counts once.</summary>
    public void SaveScoreArchive(string? roomid, double score)
    {
        var scores = Archive.scoreHistorys ??= [];
        var entry = new Score { roomid = roomid, score = score };
        if (scores.Contains(entry))
        {
            Engine.Log.Info("已经有相关房间比赛数据，不在存储：" + roomid);
            return;
        }

        // Keeps one more than the limit: the oldest group of scores reaches to place 100, and the newest has place 0.
        if (scores.Count > MostScores)
            scores.RemoveAt(0);

        scores.Add(entry);
        Save();
    }

    /// <summary>
    /// How good a designer the player is: 3 or more stars, or 0 before the first result. The second newest score belongs to no group. It
    /// stays so, since all scores so far, and those of the town's other designers, were worked out in this way.
    /// </summary>
    public double GetDesignerScore()
    {
        if (Archive.scoreHistorys is not { Count: > 0 } history)
            return 0;

        var newest = history.AsEnumerable().Reverse().ToList();
        double first = GetAverageScore(2, -1, newest);
        double recent = GetAverageScore(2, 6, newest);
        double older = GetAverageScore(7, 21, newest);
        double old = GetAverageScore(22, 100, newest);
        Engine.Log.Warn($"_1score:{first},_2to6AverageScore:{recent},_7to21AverageScore:{older},_22to100AverageScore:{old}");
        return (first * .06f) + 3 + (recent * .12f) + (older * .12f) + (old * .1f);
    }

    /// <summary>An average of some of the scores. It is divided by more than their number, so that a short history counts less.</summary>
    /// <param name="end">The place of the last one; -1 for the newest score alone.</param>
    public double GetAverageScore(int start, int end, List<Score> scores)
    {
        if (scores.Count == 0)
            return 0;
        if (end == -1)
            return scores[0].score;

        return scores.Skip(start).Take(end - start + 1).Sum(entry => entry.score) / (start + end);
    }

    /// <summary>Counts the batches of designs that have come. By this number the server is asked for the next one.</summary>
    public void SetVoteIndex()
    {
        Archive.voteIndex++;
        Save();
    }

    /// <summary>Begins the votes of a new day. Boxes that were open and not taken the day before are gone.</summary>
    public void SaveVoteTimeStamp(long stamp)
    {
        if (Archive.voteTime != 0)
        {
            if (TimeUtil.IsSameDay(stamp, Archive.voteTime))
                return;

            Archive.voteStars = 0;
            Archive.voteReward = Star_10 | Star_20 | Star_50;
        }

        Archive.voteTime = stamp;
        Save();
    }

    /// <summary>Forgets the votes of the day before. Midnight may come while the player is judging.</summary>
    public void FollowDay() => SaveVoteTimeStamp(Time.current);

    /// <summary>Counts a good vote until the scale is full.</summary>
    public void SaveVoteStars()
    {
        FollowDay();
        if (Archive.voteStars >= GetVoteMaxNum())
            return;

        Archive.voteStars++;
        Save();
    }

    public int GetVoteMaxNum() => ProxyCollection.cfDataProxy.data?.datas is [.., var last] ? last.num : VotedNum;

    /// <summary>The good votes that a reward asks for.</summary>
    public int GetVoteAwdNum(int index) => ProxyCollection.cfDataProxy.data?.datas.ElementAtOrDefault(index)?.num ?? VotedNum;

    public bool HasVoteAwd()
    {
        FollowDay();
        for (int k = 0; k < tiers.Length; k++)
        {
            if (IsBoxOpen(k))
            {
                if (reported.Add(k))
                    Engine.Log.Warn($"有第{k + 1}档投票奖励没领");

                return true;
            }
        }

        return false;
    }

    /// <summary>Whether the day's votes have opened a box that isn't taken yet.</summary>
    private bool IsBoxOpen(int box) => Archive.voteStars >= GetVoteAwdNum(box) && (Archive.voteReward & tiers[box].Bit) != 0;

    /// <summary>Marks a vote reward as taken.</summary>
    /// <param name="progress">The votes that it asks for.</param>
    public void SaveVoteAwdProgress(int progress)
    {
        Archive.voteReward &= ~Array.Find(tiers, tier => tier.Votes == progress).Bit;
        Save();
    }

    public bool HasRedPoint() => HasVoteAwd() || HasMatchResult() || HasDesignToSend();
}
