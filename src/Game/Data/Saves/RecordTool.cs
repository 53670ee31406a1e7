using Engine;
using KVX;
using QVFW;

namespace Gloabal;

/// <summary>Moves the player's whole save: three folders, each packed into one file.</summary>
public static partial class RecordTool
{
    private const string DataFolder = "data";
    private const string GameFolder = "GameData";
    private const string GuideFolder = "GuideArchive";

    // A folder is worth packing when one of these files is there.
    private static readonly (string Folder, char Letter, string[] Markers)[] Parts =
    [
        (DataFolder, 'd', ["data/user3D.json"]),
        (GameFolder, 'g', ["GameData/Level/Level.json", "GameData/PlayerData.json"]),
        (GuideFolder, 'u', ["GuideArchive/data/user3D.json"]),
    ];

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <summary>The backup before a recovery.</summary>
    public static bool Record_Backup() => Pack("log5");

    /// <summary>The backup of saves that were known to be good.</summary>
    public static bool Record_Local_Backup() => Pack("log7");

    public static bool Record_RecoverBackup()
    {
        foreach (var (folder, letter, _) in Parts)
        {
            string archive = $"log5{letter}.log";
            if (Files.Exists(archive))
            {
                SharpZipExtension.UnzipDirWithPath(archive, folder);
            }
        }
        return false;
    }

    /// <summary>Puts the saves back as they were backed up. Without a backup they stay as they are.</summary>
    public static bool Record_Local_RecoverBackup()
    {
        if (!Parts.Any(part => Files.Exists($"log7{part.Letter}.log")))
        {
            Log.Error("There is no backup of the saves to go back to");
            return false;
        }
        foreach (var (folder, letter, _) in Parts)
        {
            string archive = $"log7{letter}.log";
            if (!Files.Exists(archive))
            {
                ZRK_Files.DeleteFolder(folder);
            }
            else if (FolderArchive.Read(archive) is { } entries)
            {
                FolderArchive.Unpack(entries, folder);
                DeleteOthers(folder, entries);
            }
        }
        return false;
    }

    public static bool Record_RemoveAll()
    {
        try
        {
            foreach (var (folder, _, _) in Parts)
            {
                ZRK_Files.DeleteFolder(folder);
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error("The saves cannot be removed", failure);
        }
        return true;
    }

    /// <summary>A save as the last good backup holds it, or null.</summary>
    internal static byte[]? ReadLocalBackup(string path)
    {
        string name = Files.Below("", path);
        foreach (var (folder, letter, _) in Parts)
        {
            string archive = $"log7{letter}.log";
            if (name.StartsWith(folder + "/", StringComparison.Ordinal) && Files.Exists(archive))
            {
                return FolderArchive.Read(archive)?.GetValueOrDefault(name[(folder.Length + 1)..]);
            }
        }
        return null;
    }

    private static bool Pack(string set)
    {
        foreach (var (folder, letter, markers) in Parts)
        {
            if (markers.Any(Files.Exists))
            {
                SharpZipExtension.ZipDirWithPath($"{set}{letter}.log", folder);
            }
        }
        return true;
    }

    // After the unpacking, so that there are saves at every moment.
    private static void DeleteOthers(string folder, IReadOnlyDictionary<string, byte[]?> entries)
    {
        foreach (string file in Files.List(folder).Where(file => !entries.ContainsKey(Files.Below(folder, file))))
        {
            Files.Delete(file);
        }
    }
}
