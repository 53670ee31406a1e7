namespace Dialog3D;

public sealed partial class CatDesignScrollAdapter
{
    [PublicAPI]
    public int GetIndex(string catId) => GetPositionById(catId);
}
