using System.Diagnostics.CodeAnalysis;

namespace QVFW;

/// <summary>A save of the player, stored as a record.</summary>
public class FileDataProxy<T>(string path) : BaseProxy where T : class, new()
{
    protected string mFilePath = path;

    [AllowNull]
    public T data
    {
        get => (Data as T)!;
        set => Data = value;
    }

    public void Load() => Data = UtilityReadFile<T>(mFilePath);

    public void Save() => UtilityWriteFile(mFilePath, Data!);

    /// <summary>
    /// Saves if <paramref name="isNeeded"/>: for callers who leave the saving to somebody else at times, or who may have changed nothing.
    /// </summary>
    public void SaveIf(bool isNeeded)
    {
        if (isNeeded)
            Save();
    }
}
