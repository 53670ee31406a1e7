using ClientDefine.Editor;

namespace QVFW;

public partial class BaseFileDataProxy<T>
{
    [PublicAPI]
    public void LoadList() => DeserializeData<EditorData<T>>(false);
}
