using ClientDefine;

namespace LocalServer;

/// <summary>A player's friends and what is between them, by the friends' ids.</summary>
internal sealed class Circle
{
    private const int MostDone = 500;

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

/// <summary>The friends of everybody who plays here.</summary>
internal sealed class Circles(Back back)
{
    private const string Name = "friends";

    private readonly Dictionary<string, Circle> all = back.Load<Dictionary<string, Circle>>(Name);

    /// <summary>Lets those neighbours agree whose time to think is over.</summary>
    public Circle Of(int player)
    {
        string key = Feature.Text(player);
        if (!all.TryGetValue(key, out var circle))
        {
            all[key] = circle = new Circle();
        }
        foreach (var (id, time) in circle.Asked.ToArray())
        {
            int thinks = Town.Draw(int.Parse(id), time / Feature.Day).Next(3, 90) * 60;
            if (back.Now >= time + thinks)
            {
                circle.Asked.Remove(id);
                circle.Since.TryAdd(id, time + thinks);
            }
        }
        return circle;
    }

    public void Save() => back.Save(Name, all);
}
