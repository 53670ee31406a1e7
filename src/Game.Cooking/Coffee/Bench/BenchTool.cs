namespace CookingScene.Coffee;

/// <summary>The ids of the things on the bench that can be picked up.</summary>
public enum BenchTool
{
    None = 0,
    Cup = 200,
    IceScoop = 201,
    Kettle = 202,
    MilkJug = 203,
    Chocolate = 204,
    Caramel = 205,
    Cream = 206,
    Spoon = 207,
    Straw = 208,
}
