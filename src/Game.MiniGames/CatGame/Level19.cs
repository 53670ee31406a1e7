/*
 * Picks the dropping balloon at the start, then reveals the second and third cat with their
 * balloons after 5 and 10 seconds. One clock, waitTime, drives both the arrivals and the drop.
 */
using Engine;

namespace CatGameScene;

/// <summary>Three cats fly in one after the other, and one of them drops.</summary>
public sealed class Level19 : LevelBase
{
    private const float Interval = 5;

    private Balloon[] balloons = [];
    private SceneObject[] latecomers = [];
    private float flyTime;
    private float waitTime;
    private int index;
    private int born = 1;

    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        balloons = FindBalloons(first: 1);
        latecomers = [sceneObj.Need("Cat1"), sceneObj.Need("Cat2")];
        foreach (var balloon in balloons)
            balloon.SetFall(false);

        index = Dice.Next(balloons.Length);
        // The delay grows with the balloon's turn, so it drops at least 5 seconds after it is due:
        // the third comes at 10 and drops between 15 and 22.
        flyTime = Between(5, 12) + Interval * index;
    }

    public override void UpdateLevel()
    {
        waitTime += Delta;
        if (born < balloons.Length && waitTime > Interval * born)
        {
            latecomers[born - 1].ActiveSelf = true;
            balloons[born++].Object.ActiveSelf = true;
        }

        balloons[index].ShowTimeLeft(flyTime - waitTime);
        if (waitTime >= flyTime)
            balloons[index].balloonBroken();
    }
}
