using Engine;

namespace QVFW;

/// <summary>Holds a record of a scene, which may have a file.</summary>
public partial class BaseDataProxy(string? proxyName = null, object? data = null) : BaseProxy(proxyName, data)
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
            UtilityWriteFile(m_serializePath, data);
    }

    public void DeserializeData<T>(bool useThread) where T : new()
    {
        if (m_deserializePath.Length > 0)
            Run(useThread, () => Data = ReadFile<T>(m_deserializePath));
    }

    public void DeserializeDataResource<T>(bool useThread) where T : class, new()
    {
        if (m_deserializePath.Length > 0)
            Run(useThread, () => Data = ReadResourceFile<T>(m_deserializePath));
    }

    /// <summary>As <see cref="DeserializeData"/>, but as a record.</summary>
    public void LoadData<T>() where T : new()
    {
        if (m_deserializePath.Length > 0)
            Data = UtilityReadFile<T>(m_deserializePath);
    }

    private static void Run(bool useThread, Action action)
    {
        if (useThread)
            World.Current.Platform.Workers.Run(action);
        else
            action();
    }
}
