/*
 * Chooses one of Balloon0 to Balloon2 and a delay of 3 to 6 seconds at the start, then shows the
 * countdown on that balloon and breaks it.
 */
namespace CatGameScene;

/// <summary>Three cats hang side by side, and one of them drops.</summary>
public sealed class Level9 : LevelBase
{
    private Balloon[] balloons = [];
    private float waitTime;
    private int chosen;
    private bool hasFallen;

    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        balloons = FindBalloons(first: 0);
        waitTime = Between(3, 6);
        chosen = Dice.Next(balloons.Length);
        Log.Info($"{chosen}");
    }

    public override void UpdateLevel()
    {
        if (hasFallen)
            return;

        waitTime -= Delta;
        balloons[chosen].ShowTimeLeft(waitTime);
        if (waitTime >= 0)
            return;

        // Set so that later ticks return early and the balloon breaks only once.
        hasFallen = true;
        balloons[chosen].balloonBroken();
    }
}
