using ClientDefine.Editor;
using Engine;

namespace QVFW;

/// <summary>Holds a record of a scene, which may have a file.</summary>
public class BaseDataProxy(string? proxyName = null, object? data = null) : BaseProxy(proxyName, data)
{
    protected string m_serializePath = "";
    protected string m_deserializePath = "";

    public void SetSerializePath(string path) => m_serializePath = path;

    public void SetDeserializePath(string path) => m_deserializePath = path;

    public void SerializeData(bool useThread)
    {
        if (m_serializePath.Length > 0 && Data is { } data)
        {
            // The record may change while the thread writes.
            string text = ObjectJson.Write(data);
            Run(useThread, () => ZRK_Files.Write(m_serializePath, text));
        }
    }

    /// <summary>As <see cref="SerializeData"/>, but as a record.</summary>
    public void SaveData()
    {
        if (m_serializePath.Length > 0 && Data is { } data)
        {
            UtilityWriteFile(m_serializePath, data);
        }
    }

    public void DeserializeData<T>(bool useThread) where T : new()
    {
        if (m_deserializePath.Length > 0)
        {
            Run(useThread, () => Data = ReadFile<T>(m_deserializePath));
        }
    }

    public void DeserializeDataResource<T>(bool useThread) where T : class, new()
    {
        if (m_deserializePath.Length > 0)
        {
            Run(useThread, () => Data = ReadResourceFile<T>(m_deserializePath));
        }
    }

    /// <summary>As <see cref="DeserializeData"/>, but as a record.</summary>
    public void LoadData<T>() where T : new()
    {
        if (m_deserializePath.Length > 0)
        {
            Data = UtilityReadFile<T>(m_deserializePath);
        }
    }

    public void DeleteSerializeData(bool useThread)
    {
        if (m_serializePath.Length > 0)
        {
            Run(useThread, () => DeleteFile(m_serializePath));
        }
    }

    private static void Run(bool useThread, Action action)
    {
        if (useThread)
        {
            World.Current.Platform.Workers.Run(action);
        }
        else
        {
            action();
        }
    }
}

/// <summary>A proxy whose data is one file: a save of the player, or a table that comes with the game.</summary>
public class BaseFileDataProxy<T> : BaseDataProxy where T : class, new()
{
    public BaseFileDataProxy(string path, string? proxyName = null) : base(proxyName) => m_serializePath = m_deserializePath = path;

    public T? data
    {
        get => Data as T;
        set => Data = value;
    }

    public List<T> datas => ((EditorData<T>)Data!).datas;

    public void Load() => DeserializeData<T>(false);

    public void LoadResource() => DeserializeDataResource<T>(false);

    public void LoadList() => DeserializeData<EditorData<T>>(false);

    public void LoadResourceList() => DeserializeDataResource<EditorData<T>>(false);

    public void Save() => SerializeData(false);
}

/// <summary>A save of the player, stored as a record.</summary>
public class FileDataProxy<T>(string path) : BaseProxy where T : class, new()
{
    protected string mFilePath = path;

    public T? data
    {
        get => Data as T;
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
        {
            Save();
        }
    }
}

/// <summary>A save of the player that may hold dictionaries.</summary>
public class FileDataProxy_Old<T>(string path) : BaseProxy where T : class, new()
{
    protected string mFilePath = path;

    public T? data
    {
        get => Data as T;
        set => Data = value;
    }

    public void Load() => Data = ReadFile<T>(mFilePath);

    public void Save() => WriteFile(mFilePath, Data);
}

/// <summary>A text that comes with the game and that the subclass takes apart.</summary>
public class TextDataProxy<T> : BaseProxy where T : class
{
    public T? data
    {
        get => Data as T;
        set => Data = value;
    }
}
