using Engine;
using Gloabal;

namespace QVFW;

/// <summary>
/// Reads a save, and always returns a record. One that can't be used comes from the last backup. Without a backup it is set aside,
/// and its record keeps what was usable or begins anew.
/// </summary>
public static class SaveReader
{
    private const string UnusableMember = "unusable ";

    public static bool IsDamage(Exception failure) => failure is JsonTextException or InvalidDataException or FormatException;

    public static T Read<T>(string path, Func<string, T> parse, Func<T> fresh)
    {
        var (record, fault) = Load(() => ZRK_Files.Read(path), parse, fresh);
        if (fault == null)
        {
            LocalBackup.Trust(path);
            return record;
        }
        if (LocalBackup.Read(path) is { } kept && Load(() => ProtectedText.Read(path, kept), parse, fresh) is (var restored, null))
        {
            SaveRepair.Restore(path, kept, fault);
            return restored;
        }
        SaveRepair.SetAside(path, fault, isKept: fault.StartsWith(UnusableMember, StringComparison.Ordinal));
        return record;
    }

    private static (T Record, string? Fault) Load<T>(Func<string> read, Func<string, T> parse, Func<T> fresh)
    {
        try
        {
            string text = read();
            if (text.Length == 0) return (fresh(), null);
            if (text.Trim() == "null" || RecordCheck.IsForeign(text, typeof(T))) return (fresh(), "it holds no such record");
            var record = parse(text);
            return (record, RecordCheck.Mend(record) is { } member ? UnusableMember + member : null);
        }
        catch (Exception damage) when (IsDamage(damage))
        {
            return (fresh(), damage.Message);
        }
    }
}
