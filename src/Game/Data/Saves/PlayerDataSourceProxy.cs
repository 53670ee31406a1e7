using System.Globalization;
using Engine;
using QVFW;

namespace Gloabal;

[Serializable]
public class PlayerDataSourceData : BaseData
{
    /// <summary>The checksum that each save was last written with, as a decimal number.</summary>
    public Dictionary<string, string> CRCDict = [];

    /// <summary>The save whose checksum was noted last, and the one it had before: the write itself may have been cut off.</summary>
    public string lastName = "";
    public string lastBefore = "";
}

/// <summary>
/// Remembers the checksum of each protected save. When the game starts and all saves still match, they are backed up;
/// when one was damaged or changed by others, the backup takes their place.
/// </summary>
public class PlayerDataSourceProxy : BaseDataProxy
{
    public const string PATH = "/log7z.log";

    // Written after a restore so that the next start looks at the saves; never held against the file.
    private const string UserFile = "/data/user3D.json";

    private readonly Lock gate = new();

    public PlayerDataSourceData? Player_DataCRC => Data as PlayerDataSourceData;

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <summary>The check at the start of the game.</summary>
    public bool LoadCRCData()
    {
        SaveExchange.Complete();
        SaveRepair.Run();

        if (!SysConfig.EnableEncrypt)
            return true;

        Data = ReadLog();

        if (Player_DataCRC!.CRCDict.Count > 0)
            return CheckFilesCRC();

        SaveCRCLogFile();
        return true;
    }

    public bool CheckFilesCRC()
    {
        var log = Player_DataCRC ?? new PlayerDataSourceData();
        string? changed = log.CRCDict.Keys.FirstOrDefault(name => name != UserFile && !Passes(log, name));
        if (changed == null)
        {
            log.CRCDict.Keys.ToList().ForEach(LocalBackup.Trust);
            return RecordTool.Record_Local_Backup();
        }

        Log.Error($"The save {changed} is damaged or was changed, so all saves go back to their backup");
        RecordTool.Record_Local_RecoverBackup();
        ResetCRCLogFile();
        return true;
    }

    /// <summary>Whether a file is missing, or whole and written with this checksum.</summary>
    public bool CheckFileCRC(string fileName, ulong checksum) => Files.Read(fileName) is not { } stored
        || (ProtectedText.IsIntact(stored, out ulong sum) && sum == checksum);

    public void SetFileCRC(string fileName, ulong checksum)
    {
        lock (gate)
        {
            var log = Player_DataCRC ?? ReadLog();
            Data = log;

            if (ProtectedText.HasEnding(fileName, ".json"))
            {
                log.lastName = fileName;
                log.lastBefore = log.CRCDict.GetValueOrDefault(fileName, "");
                log.CRCDict[fileName] = checksum.ToString(CultureInfo.InvariantCulture);
            }

            SaveCRCLogFile();
        }
    }

    /// <summary>For those who changed the save folders themselves.</summary>
    public void ResetCRCLogFile()
    {
        lock (gate)
        {
            Data = new PlayerDataSourceData();
            if (Files.Read(UserFile) is { } stored && ProtectedText.ChecksumOf(stored) is { } checksum)
                SetFileCRC(UserFile, checksum);
        }
    }

    public void SaveCRCLogFile() => ZRK_Files.WriteLog(ObjectJson.Write(Player_DataCRC ?? new PlayerDataSourceData()));

    private static PlayerDataSourceData ReadLog()
    {
        try
        {
            var log = ZRK_Files.Read(PATH) is { Length: > 0 } text ? ObjectJson.Read<PlayerDataSourceData>(text) : null;
            RecordCheck.Mend(log);
            return log ?? new PlayerDataSourceData();
        }
        catch (FormatException damage)
        {
            Log.Error("The log of save checksums is damaged and begins anew", damage);
            return new PlayerDataSourceData();
        }
    }

    private bool Passes(PlayerDataSourceData log, string name)
    {
        if (IsMatch(log.CRCDict[name]))
            return true;

        return name == log.lastName && (log.lastBefore.Length > 0 ? IsMatch(log.lastBefore) : IsPlain(name));

        bool IsMatch(string logged) =>
            ulong.TryParse(logged, CultureInfo.InvariantCulture, out ulong checksum) && CheckFileCRC(name, checksum);
    }

    private static bool IsPlain(string name) => Files.Read(name) is not { } stored || ProtectedText.ChecksumOf(stored) == null;
}
