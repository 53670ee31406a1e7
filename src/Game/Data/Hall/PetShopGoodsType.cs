namespace ClientDefine;

/// <summary>What the hall's pet shop sells.</summary>
public enum PetShopGoodsType
{
    TV = 1,
    Pan = 2,
    CatBasin = 3,
    Fishrod = 4,
    PlantBox = 5,
    CatHouse = 6,
    SandBox = 7,
    cat = 8,
    toy = 9,
    food = 10,
    snack = 11,
    fishFood = 12,
    seed = 13,
    Fruit = 14,
    GroundProduct = 15,
    Clean = 16,
    Translator = 17,
    Fertilizers = 18,
    FlowerBox = 19,
}
