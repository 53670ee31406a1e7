using Engine;
using KVX;
using QVFW;
using Entries = System.Collections.Generic.IReadOnlyDictionary<string, byte[]?>;

namespace Gloabal;

/// <summary>Moves the player's whole save: three folders, each packed into one file.</summary>
public static partial class RecordTool
{
    private const string DataFolder = "data";
    private const string RecoverySet = "log5";

    internal static readonly SavePart[] Parts =
    [
        new(DataFolder, 'd', ["data/user3D.json"]),
        // The first two come from the hub, the others from the hall. A player may know only one of them.
        new("GameData", 'g',
            ["GameData/Level/Level.json", "GameData/PlayerData.json", "GameData/1/chapter_1.json", "GameData/customer.json"]),
        new("GuideArchive", 'u', ["GuideArchive/data/user3D.json"]),
    ];

    internal static readonly Entries Nothing = new Dictionary<string, byte[]?>();

    /// <summary>How to take the saves to another machine where the server is a part of this one.</summary>
    internal static string WayToMove => $"它就在这台电脑上。要换电脑玩，\n退出游戏后复制整个文件夹：\n{Files.Root}";

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <summary>Makes the backup before a recovery.</summary>
    public static bool Record_Backup() => Pack(RecoverySet, part => FolderArchive.Pack(part.Folder));

    /// <summary>The backup of saves that were known to be good.</summary>
    public static bool Record_Local_Backup() => Pack(LocalBackup.Set, LocalBackup.Pack);

    /// <summary>
    /// Puts the saves back as they were backed up, and keeps the present ones as <see cref="Record_Backup"/> does. Without a backup they
    /// stay as they are.
    /// </summary>
    /// <returns>Always false, also when all went well.</returns>
    public static bool Record_Local_RecoverBackup()
    {
        if (Parts.Any(part => Files.Exists(ArchiveOf(LocalBackup.Set, part.Letter))))
        {
            Record_Backup();
            Restore(part => Files.Exists(part) ? FolderArchive.Read(part) : Nothing, LocalBackup.Set);
            SaveRepair.News |= SaveRepairs.AllFromBackup;
        }
        else
        {
            Log.Error("There is no backup of the saves to go back to");
        }

        return false;
    }

    /// <summary>All archives of a set are written as one, so that they never come from different times.</summary>
    private static bool Pack(string set, Func<SavePart, ReadOnlyMemory<byte>> pack)
    {
        Hold("The saves cannot be backed up: ", () => Files.WriteTogether(Parts
            .Where(part => part.Markers.Any(Files.Exists))
            .Select(part => KeyValuePair.Create(ArchiveOf(set, part.Letter), pack(part).ToArray()))));
        return true;
    }

    /// <summary>Packs while nobody writes, so that the folders fit together.</summary>
    private static bool Hold(string failure, Action pack)
    {
        using var held = new ZRK_Files.WriteLock();
        return SharpZipExtension.Try(failure, pack);
    }

    /// <summary>A folder whose archive is damaged stays as it is.</summary>
    private static void Restore(Func<string, Entries?> read, string set)
    {
        var folders = new Dictionary<string, Entries>();
        foreach (var (folder, letter, _) in Parts)
        {
            if (read(ArchiveOf(set, letter)) is { } entries)
                folders.Add(folder, entries);
        }

        SharpZipExtension.Try("The backup cannot be put back: ", () => SaveExchange.Replace(folders));
    }

    internal static string ArchiveOf(string set, char letter) => $"{set}{letter}.log";
}

/// <summary>A folder of the save, the letter of its archives, and the files of which one has to be there.</summary>
internal sealed record SavePart(string Folder, char Letter, string[] Markers);
