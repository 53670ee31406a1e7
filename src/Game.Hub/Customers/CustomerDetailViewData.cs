using Engine;

namespace Davo3VScene;

/// <summary>A guest as the detail dialog shows them.</summary>
public sealed class CustomerDetailViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public string work = "";
    public int rarityLevel;
    public string description = "";
    public string catId = "";
    public string drinkId = "";
    public string cakeId = "";
    public Picture? catSprite;
    public Picture? drinkSprite;
    public Picture? cakeSprite;
    public string catName = "";
    public string drinkName = "";
    public string cakeName = "";
    public bool isHaveCat = true;
    public bool isHaveDrink = true;
    public bool isHaveCake = true;

    /// <summary>The gold that a regular leaves on top of a dish's price, with what the dolls add.</summary>
    public long tip;

    /// <summary>The hearts that an hour's nap gains from this guest.</summary>
    public long heart;

    public int level;
    public string levelName = "";

    /// <summary>
    /// How much fonder of the shop the guest has grown since their last level. The next level takes <see cref="likableMax"/>.
    /// </summary>
    public long likable;

    public long likableMax;
    public long upgradeHeart; // the price of the next level
    public bool isOwned = true; // a regular, not a passer-by

    /// <summary>The hearts that the player has.</summary>
    public long ownedheart;
}

public sealed class CustomerDetailViewDataProxy : ViewDataProxy<CustomerDetailViewData>
{
    public void UpdateCustomerDetailViewData(CustomerDetailViewData customer, string notification) => Show(customer, notification);
}
