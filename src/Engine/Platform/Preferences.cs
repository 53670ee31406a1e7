using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Small values by name that outlive the program. A change is kept in memory until <see cref="Flush"/>.
/// A value read as another type than it was stored gives the default.
/// </summary>
public sealed class Preferences
{
    private const string FileName = "preferences.json";
    private readonly PlayerFiles files;
    private readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);
    private bool changed;

    public Preferences(PlayerFiles files)
    {
        this.files = files;
        Load();
    }

    public int GetInt(string key, int missing = 0) => values.GetValueOrDefault(key) is int value ? value : missing;

    public string GetString(string key, string missing = "") => values.GetValueOrDefault(key) as string ?? missing;

    public void SetInt(string key, int value) => Set(key, value);

    public void SetString(string key, string value) => Set(key, value);

    /// <exception cref="PlayerFilesException">The values stay in memory, and the next flush tries again.</exception>
    public void Flush()
    {
        if (!changed)
            return;

        // The first letter is the type, so that 7 and "7" come back as they were.
        var stored = values.ToDictionary(
            pair => pair.Key,
            pair => pair.Value is int number ? "i" + number.ToString(CultureInfo.InvariantCulture) : "s" + pair.Value);
        files.Write(FileName, Encoding.UTF8.GetBytes(ObjectJson.Write(stored)));
        changed = false;
    }

    private void Set(string key, object value)
    {
        if (values.TryGetValue(key, out object? old) && old.Equals(value))
            return;

        values[key] = value;
        changed = true;
    }

    private void Load()
    {
        if (files.Read(FileName) is not { } data)
            return;

        try
        {
            foreach (var (key, text) in ObjectJson.Read<Dictionary<string, string>>(Encoding.UTF8.GetString(data)) ?? [])
            {
                values[key] = text[0] == 'i' ? int.Parse(text[1..], CultureInfo.InvariantCulture) : text[1..];
            }
        }
        catch (Exception failure) when (failure is FormatException or OverflowException or IndexOutOfRangeException)
        {
            Log.Error("The preferences cannot be read, starting with none", failure);
            values.Clear();
        }
    }
}
