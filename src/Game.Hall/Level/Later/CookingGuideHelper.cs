using GameScene;

/// <summary>One cup of the order with which a lesson teaches the counter.</summary>
public sealed class CookingGuideStep
{
    public CookingToolEnum cupType;
    public string guideInfo = ""; // a letter for each tool
}

/// <summary>The letters in which recipes are written.</summary>
public static class CookingGuideHelper
{
    public static CookingToolEnum TransCookingTool(string? letter) => letter switch
    {
        "a" => CookingToolEnum.Zodizi,
        "b" => CookingToolEnum.WhiteSugar,
        "c" => CookingToolEnum.IceCube,
        "d" => CookingToolEnum.Tea,
        "e" => CookingToolEnum.Chocolate,
        "f" => CookingToolEnum.Icecream,
        "g" => CookingToolEnum.Caramel,
        "x" => CookingToolEnum.Straw,
        "y" => CookingToolEnum.PlasticSpoon,
        "z" => CookingToolEnum.SteelSpoon,
        _ => CookingToolEnum.None,
    };
}
