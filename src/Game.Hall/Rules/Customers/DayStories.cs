using KVX;
using QVFW;

/// <summary>
/// Which roles don't order at the counter because of a story: "B02#100,allStory#2" keeps B02 away for good, and all roles with stories for
/// two days. A role that is kept away for good still comes to tell the next story of its line. At first that is nearly every role, and a
/// line that began only after an order would never begin.
/// </summary>
public static class DayStories
{
    private const string Everybody = "allStory";
    private const int ForGood = 100;

    // What changes after each story; 0 lets a role come again. Most stories have two versions, one for each keeper.
    private static readonly Dictionary<string, string> changeOfStories = new (string Stories, string Change)[]
    {
        ("B0101 B0101B", ""),
        ("B0102 B0102B", "B02#0"),
        ("B0107 B0107B", "B02#100,B01#0"),
        ("B0108 B0108B", "B01#100,B02#0"),
        ("B0109 B0109B", "B02#100,A01#0"),
        ("A0112 A0112B", "A01#100,A02#0"),
        ("A0209 A0209B", "A02#100"),
        ("A0210 A0210B", "A04#0"),
        ("A0408 A0408B", "A04#100,A07#0"),
        ("A0708 A0708B", "A07#100,A08#0"),
        ("A0807 A0807B", "A08#100,A09#0"),
        ("A0906 A0906B", "A09#100,B06#0"),
        ("B0602 B0602B", "B06#100,B07#0"),
        ("B0603 B0603B", "B07#100,B06#0"),
        ("B0604 B0604B", "B06#100"),
        ("B0605 B0605B", "B06#0"),
        ("B0608", "B06#100,A03#0"),
        ("B0608B", "B06#100"),
        ("A0307", "A03#100"),
    }.SelectMany(row => row.Stories.Split(' '), (row, story) => (story, row.Change)).ToDictionary();

    extension(CustomerManager manager)
    {
        /// <summary>Calculates the text for the next day.</summary>
        /// <param name="occuredStroyId">The last story of the day, or "".</param>
        public string ChangeOfCustomers(string d, string occuredStroyId)
        {
            var changes = Read(changeOfStories.GetValueOrDefault(occuredStroyId, ""));
            var next = changes.FindAll(change => change.Count != 0);
            if (occuredStroyId.Length > 0)
                next.Add((Everybody, Engine.World.Current.Random.Next(1, 3)));

            foreach (var (name, count) in Read(d).Where(entry => entry.Count > 1 && !changes.Contains((entry.Name, 0))))
                next.Add((name, count < ForGood ? count - 1 : count));

            string data = string.Join(',', next.Select(entry => $"{entry.Name}#{entry.Count}"));
            Engine.Log.Debug(data);
            return data;
        }
    }

    internal static bool IsPaused => Present.Exists(entry => entry is (Everybody, >= 1));

    internal static bool IsBarred(string roleId) => Present.Exists(entry => entry.Name == roleId);

    private static List<(string Name, int Count)> Present => Read(ResourceManager.Instance.ChapterData!.currentDayStoryData);

    private static List<(string Name, int Count)> Read(string data) =>
        [.. ThisFunction.SplitComma(data).Select(entry => entry.Split('#'))
            .Select(parts => (parts[0], Cell.Number(parts.ElementAtOrDefault(1))))];
}
