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
