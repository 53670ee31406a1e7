using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>The table that one file of a folder holds.</summary>
[Serializable]
public class ResourceFileProperty<T> : BaseProperty
{
    public string? filename;
    public List<T> datas = [];
}

/// <summary>An owned thing: the id of its table row, and how many.</summary>
[Serializable]
public class BaseOwnedProperty : BaseProperty
{
    public int count;
}
