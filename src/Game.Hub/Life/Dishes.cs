using Engine;
using Gloabal;
using KVX;

namespace Davo3VScene;

/// <summary>The kinds of food that the shops sell, and the eight plates on which they are served.</summary>
public static class Dishes
{
    public const int Coffee = 1, Bread = 2, IceCream = 3, Popsicle = 4;

    public const int Plates = 8;

    /// <summary>The plates of each kind of food follow on each other.</summary>
    private const int LastBreadPlate = 3, LastCoffeePlate = 6, IceCreamPlate = 7, PopsiclePlate = 8;

    public const string Folder = "3d/Prefab/Tableware/cantingdaoju/";

    /// <summary>The template of a served dish. A dish of the menu has its own, any other is shown by the plate of its kind.</summary>
    /// <param name="dishNo">The number of the dish on the menu, or 0.</param>
    public static string Template(int plateNo, int dishNo)
    {
        string ofMenu = Folder + "dish" + dishNo;
        return World.Current.Templates.Exists(ofMenu) ? ofMenu : Folder + "taocha" + plateNo;
    }

    /// <summary>The cup or popsicle of a certain dish for a hand; null when the dish isn't held.</summary>
    public static string? TemplateInHand(int dishNo)
    {
        string held = Folder + "held" + dishNo;
        return World.Current.Templates.Exists(held) ? held : null;
    }

    public static int PlateNoToFoodType(int plateNo) => plateNo switch
    {
        <= LastBreadPlate => Bread,
        <= LastCoffeePlate => Coffee,
        IceCreamPlate => IceCream,
        PopsiclePlate => Popsicle,
        _ => 0,
    };

    /// <summary>A random plate for a kind of food.</summary>
    public static int PlateFor(int foodType) => foodType switch
    {
        Bread => Function.GetRandomNum(1, LastBreadPlate),
        Coffee => Function.GetRandomNum(LastBreadPlate + 1, LastCoffeePlate),
        IceCream => IceCreamPlate,
        _ => PopsiclePlate,
    };

    public static int CoffeeOrBread() => Function.GetRandomNum(Coffee, Bread);

    /// <summary>A plate for a guest who sits at a table when the shop opens.</summary>
    public static int GetRandomFoodTypeToPlateNo(ShopType shop) =>
        PlateFor(shop == ShopType.Cold && Function.IsInRate(80) ? Function.GetRandomNum(IceCream, Popsicle) : CoffeeOrBread());
}

/// <param name="orderId">The dish; 0 while the shop has none of the kind.</param>
/// <param name="isLikeOrder">Whether the dish is the guest's favourite, for which they pay double.</param>
/// <param name="Price">Coins for the dish, without tip; 1 where there is no dish.</param>
public readonly record struct OrderData(int orderId, bool isLikeOrder, long Price);
