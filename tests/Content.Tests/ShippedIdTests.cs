namespace Game.Tests.Content;

/// <summary>
/// Saves know the rows of tables by their ids, so an update may change what a row says, but not forget it. ShippedIds.txt lists all ids
/// that a table has ever given. With the variable CATCAFE_SHIP set, the test adds those of today. Each release does that.
/// </summary>
public sealed class ShippedIdTests
{
    private readonly TableSet tables = new();

    private string ListFile => Path.Combine(tables.Folder, "..", "tests", "Content.Tests", "ShippedIds.txt");

    [Fact]
    public void NoTableForgetsWhatItOnceGaveAnIdTo()
    {
        var shipped = File.ReadAllLines(ListFile).Select(line => line.Split(": ")).ToDictionary(parts => parts[0], parts => Read(parts[1]));
        foreach (var (table, ids) in shipped)
        {
            var known = Known(table);
            foreach (string id in ids.Where(id => !known.Contains(id)))
                tables.Expect(holds: false, table, $"the row {id} is gone, and no other one \"replaces\" it");
        }

        tables.Report();
        if (Environment.GetEnvironmentVariable("CATCAFE_SHIP") != null)
            File.WriteAllLines(ListFile, shipped.Select(entry => $"{entry.Key}: {Write(entry.Value.Union(Known(entry.Key)))}"));
    }

    /// <summary>The ids of a table's rows, and those in whose place a row stands.</summary>
    private HashSet<string> Known(string table) =>
        [.. tables[table].SelectMany(row => row.List("replaces", '#').Append($"{row.Members["id"] ?? row.Members["Id"]}"))];

    /// <summary>Reads ids with a space between them. "3-7" are the numbers from 3 to 7.</summary>
    private static IEnumerable<string> Read(string ids) => ids.Split(' ').SelectMany(part =>
        part.Split('-') is [var first, var last] && int.TryParse(first, out int from) && int.TryParse(last, out int to)
            ? Enumerable.Range(from, to - from + 1).Select(id => $"{id}")
            : [part]);

    private static string Write(IEnumerable<string> ids)
    {
        var words = new List<string>();
        var numbers = new SortedSet<int>();
        foreach (string id in ids)
        {
            if (int.TryParse(id, out int number) && $"{number}" == id)
                numbers.Add(number);
            else
                words.Add(id);
        }

        var starts = numbers.Where(number => !numbers.Contains(number - 1));
        var ends = numbers.Where(number => !numbers.Contains(number + 1));
        var spans = starts.Zip(ends, (first, last) => first == last ? $"{first}" : $"{first}-{last}");
        return string.Join(' ', spans.Concat(words.Order(StringComparer.Ordinal)));
    }
}
