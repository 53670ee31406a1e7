/// <summary>What a clerk does, or is walking to do.</summary>
public enum ClerkState
{
    None = 0,
    Welcome = 1,
    AttractCustomer = 2,
    CleanShelves = 3,
    IntroduceFood = 4,
    Dance1 = 5,
    Dance2 = 6,
    Waiting = 11,
    MakeZodizi = 12,
    MakeBread = 13,
    MakeIceCream = 14,
    MakePopsicle = 15,
    Serving = 20,
}
