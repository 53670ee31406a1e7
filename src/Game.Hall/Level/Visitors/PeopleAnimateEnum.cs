/// <summary>The movements of a visitor's figure. Yes nods, and No shakes the head; Left and Right look there.</summary>
public enum PeopleAnimateEnum
{
    None = 0,
    Come = 2,
    Leave = 3,
    Yes = 4,
    No = 5,
    Left = 6,
    Right = 7,
}
