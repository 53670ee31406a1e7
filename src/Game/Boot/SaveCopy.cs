using System.Text;
using System.Text.Unicode;
using Engine;
using KVX;
using QVFW;

/// <summary>What became of a file of a save that was to be brought from one form into the other.</summary>
internal enum SaveCoding
{
    Done,

    /// <summary>It has that form already, or none at all.</summary>
    NotNeeded,

    /// <summary>It can't be read, and stays as it is.</summary>
    Damaged,
}

/// <summary>
/// Saves that developers exchange with the server. They lie in folders beside the game's own save, and are read there in plain
/// or sent in the protected form.
/// </summary>
internal static class SaveCopy
{
    private static readonly string[] endings = [".json", ".cache", ".txt"];

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <summary>Asks for a player's save by its name.</summary>
    public static string Ask(string user, string name, string nonce) =>
        $$"""{"uid":{{JsonText.Quote(user)}} , "cmd":{{JsonText.Quote(name)}} , "non":{{JsonText.Quote(nonce)}}}""";

    public static List<string> FilesIn(string folder) =>
        [.. Files.List(folder).Where(file => endings.Contains(Path.GetExtension(file)))];

    public static SaveCoding Decode(string file)
    {
        byte[] stored = Files.Read(file)!;
        if (ProtectedText.ChecksumOf(stored) == null)
            return SaveCoding.NotNeeded;
        if (!ProtectedText.IsIntact(stored, out _))
            return SaveCoding.Damaged;

        Files.WriteText(file, ProtectedText.Decode(file, stored));
        return SaveCoding.Done;
    }

    public static SaveCoding Encode(string file)
    {
        var outcome = Encode(file, Files.Read(file)!, out byte[] stored);
        if (outcome == SaveCoding.Done)
            Files.Write(file, stored);

        return outcome;
    }

    /// <summary>A second coding would hide the save from the game, so one that is protected stays as it is.</summary>
    public static SaveCoding Encode(string file, byte[] plain, out byte[] stored)
    {
        stored = [];
        if (ProtectedText.IsIntact(plain, out _))
            return SaveCoding.NotNeeded;
        if (!Utf8.IsValid(plain))
            return SaveCoding.Damaged;

        string text = Encoding.UTF8.GetString(plain).Trim('\uFEFF').Trim();
        if (ProtectedText.HasEnding(file, ".json") && !text.Contains('[') && !text.Contains('{'))
            return SaveCoding.NotNeeded;

        using var coded = new ProtectedText(file, text);
        stored = coded.Bytes.ToArray();
        return SaveCoding.Done;
    }
}
