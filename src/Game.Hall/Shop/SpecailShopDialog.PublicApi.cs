namespace Review;

public sealed partial class SpecailShopDialog
{
    /// <summary>Sets what runs when the offer was bought.</summary>
    [PublicAPI]
    public void SetSpecialShopState(SpecialShopState methodContent) => bought = methodContent;
}
