using ClientDefine.Editor;
using Engine;
using Gloabal;

namespace QVFW;

/// <summary>
/// Reads and writes the records that proxies hold: saves of the player, and tables that come with the game. The operations named
/// Utility store records only; the others map any object, dictionaries included. A file keeps to one of the two.
/// </summary>
public class BaseProxy(string? proxyName = null, object? data = null) : Proxy(proxyName, data)
{
    public string Read(string path) => ZRK_Files.Read(path);

    public string? ReadResource(string path) => World.Current.Content.ReadText(path);

    public JsonTree? ReadFile(string path) => Read(path) is { Length: > 0 } text ? ObjectJson.ReadTree(text) : null;

    /// <summary>The save's record; a new one when there is no such file.</summary>
    public T ReadFile<T>(string path) where T : new() => SaveReader.Read(path, text => ObjectJson.Read<T>(text) ?? new T(), () => new T());

    /// <summary>A record that comes with the game. One that is missing or damaged is told and comes empty.</summary>
    public T ReadResourceFile<T>(string path) where T : new()
    {
        var content = World.Current.Content;
        if (content.Find(path, ContentKind.Text) is not { } file)
        {
            Tell(new ContentProblem(ContentIndex.Normalize(path) + ".json", 0, "The table is missing"));
            return new T();
        }
        try
        {
            string text = File.ReadAllText(file);
            return string.IsNullOrWhiteSpace(text) ? new T() : ObjectJson.Read<T>(text) ?? new T();
        }
        catch (JsonTextException fault)
        {
            Tell(new ContentProblem(content.Short(file), fault.Line, fault.Message));
        }
        catch (IOException failure)
        {
            Tell(new ContentProblem(content.Short(file), 0, failure.Message));
        }
        return new T();

        void Tell(ContentProblem problem)
        {
            Engine.Log.Error(problem.ToString());
            content.Tell(problem);
        }
    }

    /// <inheritdoc cref="ReadFile{T}"/>
    public T UtilityReadFile<T>(string path) where T : new() => SaveReader.Read(path, RecordJson.Read<T>, () => new T());

    public List<T> UtilityReadListFile<T>(string path) => UtilityReadFile<Serialization<T>>(path).target;

    public void WriteFile(string path, object? obj) => ZRK_Files.Write(path, ObjectJson.Write(obj));

    public void UtilityWriteFile(string path, object obj) => ZRK_Files.Write(path, RecordJson.Write(obj));

    public void UtilityWriteListFile<T>(string path, List<T> list) => UtilityWriteFile(path, new Serialization<T> { target = list });

    public void DeleteFile(string path) => ZRK_Files.DeleteFile(path);
}

/// <summary>A list as a record, since a bare list is none.</summary>
[Serializable]
public class Serialization<T>
{
    public List<T> target = [];
}

/// <summary>A dictionary as a record.</summary>
[Serializable]
public class Serialization<TKey, TValue> : IRecordCallbacks where TKey : notnull
{
    public List<TKey> keys = [];
    public List<TValue> values = [];

    [NonSerialized]
    public Dictionary<TKey, TValue> target = [];

    public void BeforeWrite()
    {
        keys = [.. target.Keys];
        values = [.. target.Values];
    }

    public void AfterRead()
    {
        target = [];
        foreach (var (key, value) in keys.Zip(values))
        {
            target[key] = value;
        }
    }
}
