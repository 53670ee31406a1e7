public sealed partial class PropertyController
{
    /// <summary>
    /// Changes nothing; PutBack is what unpicks an item.
    /// </summary>
    [PublicAPI]
    public void CancelProperty() { }
}
