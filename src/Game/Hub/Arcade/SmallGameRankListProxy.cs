/*
 * Opens, fetches and orders the daily ranking of a small game. GetSyncRankList sends the game's
 * rank type, turns the reply into rows and hands them with the player's own row to ReSortList.
 * That method merges the own score, sorts, numbers the rows and makes the names readable before
 * the callback gets them. Scores stay text throughout and are read as numbers only for comparing.
 */
using Gloabal;
using MiniGames;
using QVFW;

namespace Dialog3D;

/// <summary>Opens today's ranking of the game whose id or scene name is the body.</summary>
public sealed class OpenSmallGameCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        // A notification without a body opens nothing.
        if (notification.Body?.ToString() is { } game) SendInstanceCommand<ShowDialogCommand>(nameof(SmallGameRankList), game);
    }
}

public sealed class SmallGameRankItem : IComparable<SmallGameRankItem>
{
    public string uid = "";
    public string names = "";
    public string headid = "";
    public string score = "";
    /// <summary>
    /// The place as text, counted from 1; ReSortList sets it anew after sorting.
    /// </summary>
    public string rankNum = "";
    public string bfen4 = ""; // "1" for a VIP

    /// <summary>The highest score first.</summary>
    public int CompareTo(SmallGameRankItem? other) => long.TryParse(score, out long own) && long.TryParse(other?.score, out long theirs)
        ? theirs.CompareTo(own)
        : Number(other?.score).CompareTo(Number(score));

    /// <summary>
    /// Text that can't be read counts as 0. This way is used when either score isn't a whole
    /// number, such as "1.5"; whole numbers are compared as long, which stays exact for large
    /// values.
    /// </summary>
    private static double Number(string? text) => double.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out double n) ? n : 0;
}

[Serializable]
public sealed class SmallGameRankListRequest
{
    public int uid;
    public int sid;
    public string channel = "";
    public string version = "";
    public int types;
}

[Serializable]
public sealed class SmallGameRanklistResponse
{
    /// <summary>
    /// Null is taken as an empty ranking.
    /// </summary>
    public List<SmallGameRankResData>? STE;
}

[Serializable]
public sealed class SmallGameRankResData
{
    public string id = "";
    public string names = "";
    public string headid = "";
    /// <summary>
    /// Becomes the row's score.
    /// </summary>
    public string valuestr = "";
    public string bfen4 = "";
}

/// <summary>Fetches a game's ranking and sorts the player in by the best score of today, which the server may not know yet.</summary>
public sealed class SmallGameRankListProxy() : BaseDataProxy(NAME)
{
    public new const string NAME = nameof(SmallGameRankListProxy);
    public const int MostRows = 100;

    /// <summary>
    /// The id is tried first, then the scene name. A game whose RankType isn't above 0 has no
    /// ranking and gives null.
    /// </summary>
    public static MiniGame? GameOf(string? game) => (MiniGame.WithId(game) ?? MiniGame.WithScene(game)) is { RankType: > 0 } found ? found : null;

    /// <summary>
    /// Empty for a game without a ranking, which keeps ReSortList from adding the player to a short
    /// list.
    /// </summary>
    public static string Score(string? game) => GameOf(game)?.DayScore.ToString() ?? "";

    /// <summary>
    /// The name is encoded because ReSortList sends every name through Readable. The rank of 101
    /// stands for a place behind the list until the rows are numbered.
    /// </summary>
    public static SmallGameRankItem OwnRow(string score)
    {
        var user = ProxyCollection.userProxy;
        return new SmallGameRankItem
        {
            uid = user.data!.userId,
            names = Common.Radozu64Encode(user.data.nickname)!,
            headid = user.data.headUrl,
            bfen4 = user.isVip ? "1" : "0",
            rankNum = $"{MostRows + 1}",
            score = score,
        };
    }

    /// <summary>Names travel in Base64; older ones come plain.</summary>
    public static string Readable(string name) =>
        name.Length > 0 && !name.Contains("?ο?", StringComparison.Ordinal) && Common.IsBase64Formatted(name) ? Common.Radozu64Decode(name)! : name;

    public void GetSyncRankList(string game, Action<List<SmallGameRankItem>> callback)
    {
        var user = ProxyCollection.userProxy.data!;
        var request = new SmallGameRankListRequest
        {
            uid = Cell.Number(user.userId),
            sid = Cell.Number(user.server_id),
            channel = ResqusetTool.Channel,
            version = AppInfo.GetAppVersionName(),
            types = GameOf(game)?.RankType ?? 0,
        };
        HttpManager.Instance.Request_Common_getSmallGameRank<SmallGameRanklistResponse>(request, reply =>
        {
            // Without a reply the callback isn't called.
            if (reply == null) return;
            var rows = (reply.STE ?? []).ConvertAll(row =>
                new SmallGameRankItem { uid = row.id, names = row.names, headid = row.headid, score = row.valuestr, bfen4 = row.bfen4 });
            // The own score is read when the reply arrives, so a better result reached in the
            // meantime counts.
            callback(ReSortList(rows, OwnRow(Score(game))));
        }, SmallGameMgr.ShowNetErrTip);
    }

    /// <summary>The player comes before others with the same score, if the list has the player already or is overfull.</summary>
    public static List<SmallGameRankItem> ReSortList(List<SmallGameRankItem> rows, SmallGameRankItem own)
    {
        if (rows.Find(row => row.uid == own.uid) is { } listed)
        {
            // A negative result means that the own score is higher. A listed 80 rises to an own
            // 90, but a listed 95 stays.
            if (own.CompareTo(listed) < 0) listed.score = own.score;
            // Order keeps equal rows in their sequence, so standing first here puts the player
            // before others with the same score.
            rows = [listed, .. rows.Where(row => row != listed)];
        }
        else if (rows.Count is > 0 and < MostRows && own.score is not ("" or "0"))
        {
            // Added at the end, so in a list of 1 to 99 rows a new player comes after others with
            // the same score.
            rows = [.. rows, own];
        }
        else if (rows.Count > MostRows && own.CompareTo(rows[^1]) <= 0)
        {
            // Takes the place of the last row, which has to be the lowest for this test to be
            // right. With 101 rows ending at 50, an own 50 gets in and the length stays 101.
            rows = [own, .. rows[..^1]];
        }
        rows = [.. rows.Order()];
        // Numbers follow the position, so equal scores still get different ranks.
        foreach (var (index, row) in rows.Index())
        {
            (row.rankNum, row.names) = ($"{index + 1}", Readable(row.names));
        }
        return rows;
    }
}
