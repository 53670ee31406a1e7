namespace CookingScene;

public enum AdornOffer
{
    Usable = 1,
    ForSale = 2,

    /// <summary>Usable without being owned, and marked as such.</summary>
    OnLoan = 3,
}
