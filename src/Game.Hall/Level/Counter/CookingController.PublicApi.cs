public sealed partial class CookingController
{
    [PublicAPI]
    public void UpdateInCome(float price) => Register?.UpdateCurrentInCome(price);

    /// <summary>
    /// Makes the same register call as UpdateInCome, so a change to one name belongs in both.
    /// </summary>
    [PublicAPI]
    public void UpdateCurrentInCome(float price) => Register?.UpdateCurrentInCome(price);

    [PublicAPI]
    public void UpdateCurrentCost(float price, bool isExtern) => Register?.UpdateCurrentCost(price, isExtern);
}
