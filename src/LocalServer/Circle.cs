using ClientDefine;

namespace LocalServer;

/// <summary>A player's friends and what is between them, by the friends' ids.</summary>
internal sealed class Circle
{
    private const int MostDone = 500;

    /// <summary>
    /// Since when they have been friends, and when those were asked who haven't answered yet. As all times here, in Unix seconds.
    /// </summary>
    public Dictionary<string, long> Since { get; set; } = [];
    public Dictionary<string, long> Asked { get; set; } = [];

    /// <summary>When the player last gave each of them power.</summary>
    public Dictionary<string, long> Given { get; set; } = [];

    /// <summary>Power with which friends answer gifts before the last one, and which waits to be collected.</summary>
    public List<Answer> Answers { get; set; } = [];

    /// <summary>Calls for help, by level.</summary>
    public Dictionary<string, Call> Calls { get; set; } = [];

    /// <summary>Messages that were answered, the newest last.</summary>
    public List<string> Done { get; set; } = [];

    public bool Has(int id) => Since.ContainsKey(Feature.Text(id));

    public FriendType RelationTo(int id) =>
        Has(id) ? FriendType.Good : Asked.ContainsKey(Feature.Text(id)) ? FriendType.Apply : FriendType.Stranger;

    public void Call(int friend, string level, long time) => Calls.TryAdd(level, new Call { Friend = friend, Time = time });

    public void Finish(string message)
    {
        Done.Remove(message);
        Done.Add(message);

        if (Done.Count > MostDone)
        {
            Done.RemoveAt(0);
        }
    }
}

internal sealed class Answer
{
    public int Friend { get; set; }
    public long Time { get; set; }
}

internal sealed class Call
{
    public int Friend { get; set; }
    public long Time { get; set; }
}
