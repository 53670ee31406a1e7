using System.Numerics;
using CookingScene;

public sealed partial class cooking_Fried
{
    /// <summary>For developers: plays the gestures of "TouchLog.txt" in the working folder.</summary>
    [PublicAPI]
    public void ButtonPlayBack() => Run(new TouchReplay(this).PlayBack(TouchReplay.ReadAllFile("TouchLog.txt").FirstOrDefault() ?? ""));

    /// <summary>Unlike in the other kitchens, directions below the middle are negative here: -180 to 180 degrees from the right.</summary>
    [PublicAPI]
    public static new float angle_360(Vector2 from_, Vector2 to_)
    {
        float angle = DessertKitchen.angle_360(from_, to_);
        return angle > 180 ? angle - 360 : angle;
    }

    [PublicAPI]
    public void testscore() => TestBt?.Text = $"{Looks.Score}";
}
