using KVX.Define;

namespace QVFW;

/// <summary>A table of rows with numbers as ids, read when it is made.</summary>
public abstract class TableProxy<T> : ResourceDataProxy<T> where T : BaseProperty
{
    protected TableProxy(params string[] paths) : base(paths) => Load();
}

/// <summary>A table of other rows, read when it is made.</summary>
public abstract class RowTableProxy<T> : BaseFileDataProxy<T> where T : class, new()
{
    protected RowTableProxy(string path) : base(path) => LoadResourceList();
}

/// <summary>A table whose record has a type of its own, read when it is made.</summary>
public abstract class RecordTableProxy<T> : BaseFileDataProxy<T> where T : class, new()
{
    protected RecordTableProxy(string path) : base(path) => LoadResource();
}

/// <summary>
/// A table that belongs to a scene, which registers it by name. The table replaces the data that the constructor is given.
/// </summary>
public abstract class SceneTableProxy<T> : BaseDataProxy where T : class, new()
{
    protected SceneTableProxy(string? proxyName, object? data, string path) : base(proxyName, data)
    {
        SetDeserializePath(path);
        DeserializeDataResource<T>(false);
    }

    protected T? Record => Data as T;
}
