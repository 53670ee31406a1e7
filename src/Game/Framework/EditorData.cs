namespace ClientDefine.Editor;

/// <summary>A table as its file holds it.</summary>
[Serializable]
public class EditorData<T>
{
    public List<T> datas = [];
}
