namespace Review;

public sealed partial class CatInformationDialog4
{
    /// <inheritdoc cref="CatSheet.GetCurrentLevel"/>
    [PublicAPI]
    public int GetCurrentLevel() => CatSheet.GetCurrentLevel(catId);
}
