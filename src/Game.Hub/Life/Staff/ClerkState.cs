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

/// <summary>What a clerk's body does.</summary>
public enum ClerkAct
{
    Walk = 1,
    Sit = 2,
    Stand = 3,
    Cleaning = 4,
    MakeZodizi = 11,
    MakeBread = 12,
    MakeIceCream = 13,
    MakePopsicle = 14,
    Serving = 20,
    Greet = 21,
}
