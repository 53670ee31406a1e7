namespace Dialog3D;

public sealed partial class CatDesignScrollAdapter2
{
    [PublicAPI]
    public int GetIndex(string catId) => GetPositionById(catId);
}
