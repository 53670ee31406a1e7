public sealed partial class CatItemController
{
    /// <summary>
    /// Replaces any earlier handler; with null, a tap does nothing.
    /// </summary>
    [PublicAPI]
    public void SetShowDetailFrame(showDetailFrame methodContent) => mShowDetailFrame = methodContent;
}
