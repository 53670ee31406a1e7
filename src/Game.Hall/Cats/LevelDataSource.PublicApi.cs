using ClientDefine.Editor;

public sealed partial class LevelDataSource
{
    [PublicAPI]
    public CatLevelSubData? GetItemDataById(string id) => mItemDataList.Find(row => row.id == id);
}
