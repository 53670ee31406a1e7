using Engine;
using Gloabal;

namespace QVFW;

/// <summary>Reads a save. One that is damaged comes from the last backup, if there is one with that file.</summary>
internal static class SaveReader
{
    public static bool IsDamage(Exception failure) => failure is JsonTextException or InvalidDataException or FormatException;

    public static T Read<T>(string path, Func<string, T> parse, Func<T> fresh)
    {
        try
        {
            return Parse(ZRK_Files.Read(path));
        }
        catch (Exception damage) when (IsDamage(damage))
        {
            if (RecordTool.ReadLocalBackup(path) is not { } kept)
            {
                throw;
            }
            var record = Parse(ProtectedText.Read(path, kept));
            Engine.Log.Error($"The save {path} is damaged and comes from its backup", damage);
            World.Current.Platform.Files.Write(path, kept);
            return record;
        }

        T Parse(string text) => text.Length == 0 ? fresh() : parse(text);
    }
}
