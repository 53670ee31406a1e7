using System.Globalization;
using Engine;

/// <summary>The look of a visitor: the number of each part's picture, and how each part is placed.</summary>
public struct Lingjian
{
    public string name;
    public int f_color; // of the skin
    public int[] n_id;
    public float[,] n_value; // for each part, the columns of Appearances
}

/// <summary>The table of all visitors' looks, read once.</summary>
internal static class Appearances
{
    /// <summary>The columns that the table has for each part: how it is placed, and how far apart the two of a pair are.</summary>
    internal const int X = 0, Y = 1, Width = 2, Height = 3, Tilt = 4, Spacing = 5;
    private const int Columns = 6;
    private const int Parts = 8;
    private const string Fallback = "A01";
    private const int Most = 200;

    private static readonly PerWorld<Lingjian[]?> table = new(() => null);

    public static Lingjian[] All => table.Value ??= [.. people.ReadAllFile(people.ConfigPath).Select(Read).OfType<Lingjian>().Take(Most)];

    /// <summary>
    /// The look of a visitor by name. A visitor without one gets that of the first regular, or else the first of the table.
    /// </summary>
    public static Lingjian Of(string name)
    {
        if (All.Length == 0)
            throw new InvalidOperationException($"\"{people.ConfigPath}\" describes nobody");

        int found = Array.FindIndex(All, look => look.name == name);
        return All[found >= 0 ? found : Math.Max(Array.FindIndex(All, look => look.name == Fallback), 0)];
    }

    private static Lingjian? Read(string line)
    {
        if (!line.Contains('|'))
            return null;

        string[] fields = line.Split('|');
        var look = new Lingjian { name = fields[0], n_id = new int[10], n_value = new float[10, Columns] };
        try
        {
            look.f_color = int.Parse(fields[1], CultureInfo.InvariantCulture);
            for (int part = 0; part < Parts; part++)
                look.n_id[part] = int.Parse(fields[part + 2], CultureInfo.InvariantCulture);

            string[] values = fields[10].Split(',');
            for (int i = 0; i < Parts * Columns; i++)
                look.n_value[i / Columns, i % Columns] = float.Parse(values[i], CultureInfo.InvariantCulture);

            return look;
        }
        catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or OverflowException)
        {
            Log.Error($"The look of \"{look.name}\" can't be read", fault);
            return null;
        }
    }
}
