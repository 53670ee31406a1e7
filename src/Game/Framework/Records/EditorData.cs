namespace ClientDefine.Editor;

/// <summary>The form in which the file of a table holds its rows.</summary>
[Serializable]
public class EditorData<T>
{
    public List<T> datas = [];
}
