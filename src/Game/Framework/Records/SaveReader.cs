using Engine;
using Gloabal;

namespace QVFW;

/// <summary>
/// Reads a save, and always returns a record. One that can't be used comes from the last backup. Without a backup it is set aside,
/// and its record keeps what was usable or begins anew.
/// </summary>
public static class SaveReader
{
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
            SaveRepair.Restore(path, kept, fault.Reason);
            return restored;
        }

        SaveRepair.SetAside(path, fault.Reason, isKept: fault.IsMended);
        return record;
    }

    private static (T Record, Fault? Fault) Load<T>(Func<string> read, Func<string, T> parse, Func<T> fresh)
    {
        try
        {
            string text = read();
            if (text.Length == 0)
                return (fresh(), null);
            if (text.Trim() == "null" || RecordCheck.IsForeign(text, typeof(T)))
                return (fresh(), new Fault("it holds no such record", IsMended: false));

            var record = parse(text);
            return (record, RecordCheck.Mend(record) is { } member ? new Fault("unusable " + member, IsMended: true) : null);
        }
        catch (Exception damage) when (IsDamage(damage))
        {
            return (fresh(), new Fault(damage.Message, IsMended: false));
        }
    }

    /// <param name="Reason">What is wrong with the save, for the log.</param>
    /// <param name="IsMended">Whether the record keeps all but the members that couldn't be used. Otherwise it begins anew.</param>
    private sealed record Fault(string Reason, bool IsMended);
}
