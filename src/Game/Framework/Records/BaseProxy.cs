using ClientDefine.Editor;
using Engine;

namespace QVFW;

/// <summary>
/// Reads and writes the records that proxies hold: saves of the player, and tables that come with the game. The operations named
/// Utility store records only; the others map any object, dictionaries included. A file keeps to one of the two.
/// </summary>
public partial class BaseProxy(string? proxyName = null, object? data = null) : Proxy(proxyName, data)
{
    public string Read(string path) => ZRK_Files.Read(path);

    public string? ReadResource(string path) => World.Current.Content.ReadText(path);

    public JsonTree? ReadFile(string path) => Read(path) is { Length: > 0 } text ? ObjectJson.ReadTree(text) : null;

    /// <summary>The save's record; a new one when there is no such file.</summary>
    public T ReadFile<T>(string path) where T : new() => SaveReader.Read(path, text => ObjectJson.Read<T>(text) ?? new T(), () => new T());

    /// <summary>A record that comes with the game; a new one when it is missing or damaged.</summary>
    public T ReadResourceFile<T>(string path) where T : class, new() => TableReader.Read<T>(path) ?? new T();

    /// <inheritdoc cref="ReadFile{T}"/>
    public T UtilityReadFile<T>(string path) where T : new() => SaveReader.Read(path, RecordJson.Read<T>, () => new T());

    public void WriteFile(string path, object? obj) => ZRK_Files.Write(path, ObjectJson.Write(obj));

    public void UtilityWriteFile(string path, object obj) => ZRK_Files.Write(path, RecordJson.Write(obj));

    /// <summary>The rows of a table that comes with the game.</summary>
    protected List<T> ReadTable<T>(string path) => ReadResourceFile<EditorData<T>>(path).datas ?? [];
}
