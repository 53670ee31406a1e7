/*
 * Makes up the town's comments anew for each request and stores none of them. LatestOf derives a
 * neighbour's comment from a draw by id and day, List sorts them and keeps the first twenty, and
 * Show gives them the field names of the answer.
 */
using Dialog3D;

namespace LocalServer.Answers;

/// <summary>What the town says to each other: the latest word of each neighbour, with the replies of some others.</summary>
internal sealed class Comments : Feature
{
    private const int DaysBetween = 9;
    private const int MostListed = 20;
    private const int MostReplies = 3;

    private readonly List<Reply> replies;

    public Comments(Back back) : base(back)
    {
        replies = back.ReadTable<Reply>("Server/CommentReplies");
        OnState("zodizi/Index/comments.html", ask => List((CommentSortType)ask.Number("sort")));
    }

    private IEnumerable<object> List(CommentSortType sort)
    {
        var all = Back.Town.Neighbours.Where(neighbour => neighbour.Words.Count > 0).Select(LatestOf);
        return (sort switch
        {
            CommentSortType.Hot => all.OrderByDescending(comment => comment.Likes),
            CommentSortType.New => all.OrderByDescending(comment => comment.Time),
            _ => all.OrderByDescending(comment => (comment.Replies.Count, comment.Likes)),
        }).Take(MostListed).Select(Show);
    }

    private Comment LatestOf(Neighbour author)
    {
        // Each neighbour speaks every nine days, shifted by id. With id 4 on day 20000 the
        // remainder is 6, so the comment is from day 19994, and on day 20001 it is 7, which gives
        // 19994 again. All draws below share one sequence, so changing their order changes the
        // comments.
        long today = Back.Now / Day, day = today - ((today + author.Id) % DaysBetween);
        var draw = Town.Draw(author.Id, (day * 10) + 7);
        long time = Math.Min(Back.Now, (day * Day) + draw.Next(Day));
        string words = author.Words[draw.Next(author.Words.Count)];
        // The factor grows with age, from 1 on the day itself to 5 after four days, and then
        // stays.
        int likes = (int)(draw.Next(4, 30) * author.Pace * (1 + Math.Min(4, today - day)));
        // Draws up to three replies. A neighbour or a text drawn twice is dropped, so fewer may
        // remain.
        var answers = Enumerable.Range(0, draw.Next(MostReplies + 1))
            .Select(_ => (Who: OtherThan(author, draw), What: draw.Next(replies.Count)))
            .DistinctBy(answer => answer.Who).DistinctBy(answer => answer.What)
            .Select(answer => new { names = answer.Who.Name, contents = replies[answer.What].Text });
        return new Comment(author, words, time, likes, [.. answers]);
    }

    private Neighbour OtherThan(Neighbour author, Random draw)
    {
        var town = Back.Town.Neighbours;
        int other = draw.Next(town.Count);
        return town[other] == author ? town[(other + 1) % town.Count] : town[other];
    }

    private static object Show(Comment comment) => new
    {
        names = comment.Author.Name,
        headid = comment.Author.Head,
        contents = comment.Words,
        times = Text(comment.Time),
        counts = Text(comment.Likes),
        replys = comment.Replies,
    };

    private sealed record Comment(Neighbour Author, string Words, long Time, int Likes, List<object> Replies);

    private sealed class Reply
    {
        public string Text { get; set; } = "";
    }
}
