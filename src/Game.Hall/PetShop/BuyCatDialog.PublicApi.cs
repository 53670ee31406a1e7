namespace Review;

public sealed partial class BuyCatDialog
{
    /// <inheritdoc cref="CatSheet.GetCurrentLevel"/>
    [PublicAPI]
    public int GetCurrentLevel() => CatSheet.GetCurrentLevel(mData.id);
}
