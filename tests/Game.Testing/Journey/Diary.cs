using KVX.Rule;

namespace Game.Testing;

/// <summary>What the journey's player did with its time, and the gold that this brought.</summary>
public sealed class Diary(JourneyPlayer player)
{
    /// <summary>What has taken less time and brought a smaller part of the gold than this is counted with the rest.</summary>
    private const double LeastMinutes = 0.5, LeastPart = 0.02;

    private readonly Dictionary<string, (TimeSpan Time, long Gold)> entries = [];
    private string doing = "";
    private TimeSpan begun = player.Played;
    private long goldBefore = Gold;

    private static long Gold => Calculate.GetHistoryMoney();

    /// <summary>Writes down what is done from now on. What interrupts it is written down by itself.</summary>
    public void During(string occupation, Action work)
    {
        string before = doing;
        TurnTo(occupation);
        work();
        TurnTo(before);
    }

    /// <summary>Tells what was done since this was last asked, and begins a new page.</summary>
    public string Close()
    {
        TurnTo(doing);
        double time = entries.Values.Sum(entry => entry.Time.TotalMinutes);
        long gold = Math.Max(1, entries.Values.Sum(entry => entry.Gold));
        var lines = entries.GroupBy(entry => IsMinor(entry.Value) ? "the rest" : entry.Key)
            .Select(group => (
                Name: group.Key,
                Time: group.Sum(entry => entry.Value.Time.TotalMinutes),
                Gold: group.Sum(entry => entry.Value.Gold)))
            .OrderByDescending(line => line.Gold).Select(line => $"{line.Name} {line.Gold * 100 / gold}% in {line.Time:0.0}");
        string page = $"{gold} gold in {time:0} minutes: {string.Join(", ", lines)}";
        entries.Clear();
        return page;

        bool IsMinor((TimeSpan Time, long Gold) entry) => entry.Time.TotalMinutes < LeastMinutes && entry.Gold < gold * LeastPart;
    }

    private void TurnTo(string occupation)
    {
        var (time, gold) = entries.GetValueOrDefault(doing);
        entries[doing] = (time + player.Played - begun, gold + Gold - goldBefore);
        doing = occupation;
        begun = player.Played;
        goldBefore = Gold;
    }
}
