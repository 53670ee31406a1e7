using CookingScene;

public sealed partial class cooking_Fried
{
    /// <summary>For developers: plays the gestures of "TouchLog.txt" in the working folder.</summary>
    [PublicAPI]
    public void ButtonPlayBack() => Run(new TouchReplay(this).PlayBack(TouchReplay.ReadAllFile("TouchLog.txt").FirstOrDefault() ?? ""));

    [PublicAPI]
    public void testscore() => TestBt?.Text = $"{GetFaceScore()}";
}
