namespace CookingScene;

/// <summary>What can be picked up in the kitchens. Tools of one kind are held and put back alike.</summary>
public enum ToolKind
{
    None,

    Doughnut,

    /// <summary>Sugar, sauces and sprinkles of the doughnut kitchen, which are turned upside down.</summary>
    Jar,
    Plate,
    Paper,

    Cupcake,
    CakeBag,
    BatterJug,

    /// <summary>Stays on its shelf and gives out a piece for each tap.</summary>
    FruitBowl,

    /// <summary>A spoon of nuts or sprinkles in the cupcake kitchen.</summary>
    CakeSpoon,
    Press,

    CoffeeCup,
    IceShovel,
    Kettle,
    MilkJug,
    ChocolateBottle,
    CaramelBottle,
    CreamBottle,

    /// <summary>A spoon or a straw, which is shown only while it is held.</summary>
    Cutlery,

    Mould,
    IceBag,
    Stick,

    /// <summary>A spoon of nuts, sprinkles or coconut in the kitchens of ice cream and popsicles.</summary>
    IceSpoon,
    IcecreamCup,
    Scoop,
}
