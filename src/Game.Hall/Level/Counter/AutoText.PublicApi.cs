public sealed partial class AutoText
{
    /// <summary>
    /// The box keeps its size until SetText next reads the widths.
    /// </summary>
    [PublicAPI]
    public void SetSize(float minWidth, float maxWidth, float minHeight)
    {
        MinWidth = minWidth;
        MaxWidth = maxWidth;
        MinHeight = minHeight;
    }
}
