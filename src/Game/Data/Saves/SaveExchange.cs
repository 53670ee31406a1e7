using Engine;
using KVX;
using QVFW;

namespace Gloabal;

/// <summary>
/// Puts whole folders into the place of the save folders. They are laid out next to them first, and the old ones stay until all is
/// there. Wherever the program is cut off, the next start finds either save whole.
/// </summary>
internal static class SaveExchange
{
    private const string Room = "exchange";
    private const string Mark = Room + "/ready";

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <param name="folders">What each of these save folders is to hold. One that holds no file goes away.</param>
    public static void Replace(IReadOnlyDictionary<string, IReadOnlyDictionary<string, byte[]?>> folders)
    {
        using var held = new ZRK_Files.WriteLock();
        if (!Complete())
            throw new IOException("An earlier exchange is not over");

        LayOut(folders);
        Complete();
        ResourceManager.Instance.FollowExchange();
    }

    public static void Clear() => Replace(RecordTool.Parts.ToDictionary(part => part.Folder, _ => RecordTool.Nothing));

    /// <summary>Ends an exchange that was cut off. Once everything was laid out it counts, if only from the next start on.</summary>
    public static bool Complete() => SharpZipExtension.Try("The saves are exchanged at the next start: ", () =>
    {
        if (Files.Exists(Mark))
        {
            foreach (var (folder, _, _) in RecordTool.Parts)
                Exchange(folder, $"{Room}/{folder}");

            LocalBackup.TrustNone();

            // The checksums of the old saves would call the new ones damaged.
            Facade.GetInstance().InstanceProxy<PlayerDataSourceProxy>().ResetCRCLogFile();
            Files.Delete(Mark);
        }

        Files.Delete(Room);
    });

    private static void LayOut(IReadOnlyDictionary<string, IReadOnlyDictionary<string, byte[]?>> folders)
    {
        try
        {
            foreach (var (folder, entries) in folders)
            {
                Files.CreateFolder($"{Room}/{folder}");
                FolderArchive.Unpack(entries, $"{Room}/{folder}");
            }

            Files.Write(Mark, default);
        }
        catch
        {
            Files.Delete(Room);
            throw;
        }
    }

    private static void Exchange(string folder, string successor)
    {
        if (!Files.FolderExists(successor))
            return;

        ZRK_Files.Forget(folder);
        Files.Delete(folder);

        if (Files.List(successor).Count > 0)
            Files.MoveFolder(successor, folder);
    }
}
