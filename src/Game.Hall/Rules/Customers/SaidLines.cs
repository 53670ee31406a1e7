using ClientDefine;
using KVX;

/// <summary>
/// Chooses what guests at the counter say, so that a regular has told everything else before a line comes again, and no two guests of
/// a day say the same.
/// </summary>
internal static class SaidLines
{
    private const int Remembered = 60; // of each role

    /// <summary>As much as the guests of a day say, with greetings, wishes and praise.</summary>
    private const int RememberedOfAll = 12;

    /// <summary>Under this id the chapter notes what was said lately, no matter by whom.</summary>
    private const string Anybody = "";

    /// <summary>Chooses one of the lines that fit, and notes that the role has said it.</summary>
    /// <param name="idOf">What a line is called. Tables number their rows alike, so the name of the table belongs to it.</param>
    public static T Choose<T>(string roleId, IReadOnlyList<T> fitting, Func<T, string> idOf)
    {
        if (ResourceManager.Instance.ChapterData is not { } chapter)
            return OrderCodes.Any(fitting);

        var own = Of(chapter, roleId);
        var lately = Of(chapter, Anybody).lines;
        var others = fitting.Where(line => !lately.Contains(idOf(line))).ToList();
        if (others.Count == 0)
            others = [.. fitting.Where(line => idOf(line) != lately.LastOrDefault()).DefaultIfEmpty(fitting[0])];

        var untold = others.FindAll(line => !own.lines.Contains(idOf(line)));

        // Whoever has said everything begins again with what was said longest ago.
        var chosen = OrderCodes.Any(untold.Count > 0
            ? untold
            : [.. others.OrderBy(line => own.lines.IndexOf(idOf(line))).Take((others.Count + 1) / 2)]);
        Note(own, idOf(chosen), Remembered);
        Note(Of(chapter, Anybody), idOf(chosen), RememberedOfAll);
        ClientDefineFunction.Save(chapter);
        return chosen;
    }

    private static Store.RoleLines Of(Store.Chapter chapter, string roleId)
    {
        if (chapter.saidLines.Find(role => role.id == roleId) is { } known)
            return known;

        var role = new Store.RoleLines { id = roleId };
        chapter.saidLines.Add(role);
        return role;
    }

    private static void Note(Store.RoleLines role, string line, int most)
    {
        role.lines.Remove(line);
        role.lines.Add(line);
        if (role.lines.Count > most)
            role.lines.RemoveAt(0);
    }
}
