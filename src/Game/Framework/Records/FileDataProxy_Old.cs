using System.Diagnostics.CodeAnalysis;

namespace QVFW;

/// <summary>A save of the player that may hold dictionaries.</summary>
public class FileDataProxy_Old<T>(string path) : BaseProxy where T : class, new()
{
    protected string mFilePath = path;

    [AllowNull]
    public T data
    {
        get => (Data as T)!;
        set => Data = value;
    }

    public void Load() => Data = ReadFile<T>(mFilePath);

    public void Save() => WriteFile(mFilePath, Data);
}
