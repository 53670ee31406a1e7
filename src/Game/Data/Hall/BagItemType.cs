namespace ClientDefine;

/// <summary>The kinds of things in the hall's bag.</summary>
public enum BagItemType
{
    CatFood = 1,
    Box = 2,
    PowerBottle = 3,
    CatSnacks = 4,
    Fragments = 5,
    Seed = 6,
    Fruit = 7,
    Fish = 8,
    Fishfood = 9,
    Shit = 10,
    Fishpot = 11,
    TV = 12,
    Goods = 13,
    TemporaryGoods = 14,
    CatClean = 15,
    Translator = 16,
    FlowerFood = 17,
}
