using System.Diagnostics.CodeAnalysis;
using ClientDefine.Editor;

namespace QVFW;

/// <summary>A proxy whose data is one file: a save of the player, or a table that comes with the game.</summary>
public partial class BaseFileDataProxy<T> : BaseDataProxy where T : class, new()
{
    public BaseFileDataProxy(string path, string? proxyName = null) : base(proxyName) => m_serializePath = m_deserializePath = path;

    /// <summary>The record of a file that holds one.</summary>
    [AllowNull]
    public T data
    {
        get => (Data as T)!;
        set => Data = value;
    }

    /// <summary>The rows of a file that holds a list of them.</summary>
    public List<T> datas => ((EditorData<T>)Data!).datas;

    public void Load() => DeserializeData<T>(false);

    public void LoadResource() => DeserializeDataResource<T>(false);

    public void LoadResourceList() => DeserializeDataResource<EditorData<T>>(false);

    public void Save() => SerializeData(false);
}
