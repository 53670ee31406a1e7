namespace Review;

public sealed partial class BagDetailUIDialog
{
    /// <inheritdoc cref="SetView"/>
    [PublicAPI]
    public void SetViewData(string id, int count, int type) => SetView(id, count, type);
}
