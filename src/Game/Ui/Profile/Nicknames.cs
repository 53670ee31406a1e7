using Engine;

namespace Dialog3D;

/// <summary>
/// Nicknames for those who can't think of one: a word from each of two of three lists. Two more lists say which of these words go
/// together: "今天" wants somebody to do something after it, and so does a name.
/// </summary>
public static class Nicknames
{
    private const string Lists = "Dialog/Config/nickname";

    // The lines of the file.
    private const int ListOfStarts = 0;
    private const int ListOfNames = 1;
    private const int ListOfEnds = 2;
    private const int ListOfStartsBeforeDoings = 3;
    private const int ListOfDoings = 4;

    /// <summary>Proposes none that would be refused for its signs or words.</summary>
    public static string RandomName()
    {
        var world = World.Current;
        string[] lines = world.Content.ReadText(Lists)!.Split('\n', StringSplitOptions.TrimEntries);
        string[][] lists = lines.Select(line => line.Split(',')).ToArray();
        while (true)
        {
            var (first, second) = world.Random.Next(100) switch
            {
                < 33 => (ListOfStarts, ListOfNames),
                < 66 => (ListOfNames, ListOfEnds),
                _ => (ListOfStarts, ListOfEnds),
            };
            string start = KVX.Function.AnyOf(lists[first]);
            string end = KVX.Function.AnyOf(lists[second]);
            bool wantsDoing = first == ListOfNames || lists[ListOfStartsBeforeDoings].Contains(start);
            bool isDoing = second == ListOfEnds && lists[ListOfDoings].Contains(end);
            if (wantsDoing != isDoing)
                continue;

            string name = start + end;
            if (InputFieldLength.PassDirtyWordNoTip(InputFieldLength.FilterDirtyWord2(name)))
                return name;
        }
    }
}
