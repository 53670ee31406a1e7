using Economy;

namespace Levels;

/// <summary>Who visits the hall on which day, with the guests' stories spread over the year.</summary>
internal sealed class Calendar
{
    private const int Gap = 12, StoriesOfDay = 2;

    private readonly List<Row> roles;
    private readonly List<Row> shopLevels;
    private readonly List<(string Role, List<string> Stories)> lines;
    private readonly SortedDictionary<int, List<(string Role, string Story)>> days = [];

    public Calendar(Content content)
    {
        roles = content.Read("Config/data_roles");
        shopLevels = content.Read("Config/zodizi_shop");

        // A story that ends in B tells the same to the other keeper. One without a line follows a player's choice, on no day of its own.
        lines = [.. content.Read("Config/data_stories")
            .Where(story => !story.Text("id").EndsWith('B') && story.Text("story_line_is").Length > 0)
            .GroupBy(story => story.Text("story_line_is")).Select(line => (line.Key, line.Select(story => story.Text("id")).ToList()))];

        // Most of those who tell a story come for nothing else, so no level of the shop brings them. Their lines keep their first days.
        var beginnings = content.ReadLines("Config/schedule5.txt").Select(line => line.Split(';'))
            .GroupBy(visit => visit[0], visit => int.Parse(visit[1])).ToDictionary(line => line.Key, line => line.Min());
        foreach (var (role, stories) in lines)
        {
            int day = beginnings.TryGetValue(role, out int first) ? first : OpeningDay(role) + 1;
            foreach (string story in stories)
            {
                while (days.TryGetValue(day, out var taken) && taken.Count == StoriesOfDay)
                    day++;
                if (!days.TryAdd(day, [(role, story)]))
                    days[day].Add((role, story));

                day += Gap;
            }
        }
    }

    public void Write(Content content)
    {
        content.WriteText("Config/schedule.txt", days.Select(day => string.Join(';', [
            day.Key.ToString(), .. day.Value.Select(Slot), .. Enumerable.Repeat(",,", StoriesOfDay - day.Value.Count), ",", ","])));
        content.WriteText("Config/schedule2.txt", lines.SelectMany(line => line.Stories.Select((story, place) =>
            $"{line.Role};{place + 1};{Slot((line.Role, story))};,")));
        content.WriteText("Config/schedule5.txt", days.SelectMany(day => day.Value.Select(visit => (Day: day.Key, Visit: visit)))
            .OrderBy(entry => entry.Visit.Role, StringComparer.Ordinal)
            .Select(entry => $"{entry.Visit.Role};{entry.Day};{Slot(entry.Visit)};,,;,"));
    }

    /// <summary>The guests of a day in the hall: those with a story to tell, then others who know the cafe by then.</summary>
    public List<string> Guests(int day, int count, Random random)
    {
        var guests = days.GetValueOrDefault(day, []).Select(visit => visit.Role).ToList();
        string[] others = roles.Select(role => role.Text("id")).Where(id => id[0] == 'D' && OpeningDay(id) <= day).ToArray();
        random.Shuffle(others);
        return [.. guests.Concat(others).Take(Math.Max(count, guests.Count))];
    }

    /// <summary>The last story of a line makes its guest a regular after three days.</summary>
    private string Slot((string Role, string Story) visit) =>
        $"{visit.Role},{visit.Story}," + (lines.First(line => line.Role == visit.Role).Stories[^1] == visit.Story ? $"{visit.Role}:3" : "");

    private int OpeningDay(string role)
    {
        long level = roles.First(row => row.Text("id") == role).Number("unlockLevel");
        return (int)shopLevels.First(row => row.Number("level") == level).Number("unlockDay");
    }
}
