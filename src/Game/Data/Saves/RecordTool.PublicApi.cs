using KVX;

namespace Gloabal;

public static partial class RecordTool
{
    /// <summary>Puts the folders back that were backed up.</summary>
    /// <returns>Always false, also when all went well.</returns>
    [PublicAPI]
    public static bool Record_RecoverBackup()
    {
        Restore(part => Files.Exists(part) ? FolderArchive.Read(part) : null, RecoverySet);
        return false;
    }

    /// <summary>Removes the three folders as one: a game that is cut off meanwhile finds all of them or none.</summary>
    [PublicAPI]
    public static bool Record_RemoveAll()
    {
        try
        {
            SaveExchange.Clear();
        }
        catch (IOException failure)
        {
            Log.Error("The saves cannot be removed", failure);
        }

        return true;
    }
}
