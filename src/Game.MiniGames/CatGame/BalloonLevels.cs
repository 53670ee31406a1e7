using Engine;

namespace CatGameScene;

/// <summary>A balloon carries the cat about, and bursts after a random number of whole seconds.</summary>
public class BalloonPath(int shortest = 6, int longest = 15) : LevelBase
{
    private Balloon balloon = null!;
    private float flyTime;

    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        balloon = sceneObj.Need<Balloon>("Balloon");
        flyTime = Dice.Next(shortest, longest + 1);
    }

    public override void UpdateLevel()
    {
        flyTime -= Delta;
        balloon.ShowTimeLeft(flyTime);
        if (flyTime <= 0) balloon.balloonBroken();
    }
}

public sealed class Level12() : BalloonPath(8, 15);

public sealed class Level15() : BalloonPath(3, 4);

public sealed class Level29 : BalloonPath;

public sealed class Level39 : BalloonPath;

/// <summary>The balloon bursts at the end of its path.</summary>
public sealed class Level8 : LevelBase;

/// <summary>Three cats hang side by side, and one of them drops.</summary>
public sealed class Level9 : LevelBase
{
    private Balloon[] balloons = [];
    private float waitTime;
    private int chosen;
    private bool bFall;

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
        if (bFall) return;
        waitTime -= Delta;
        balloons[chosen].ShowTimeLeft(waitTime);
        if (waitTime >= 0) return;
        bFall = true;
        balloons[chosen].balloonBroken();
    }
}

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
        foreach (var balloon in balloons) balloon.SetFall(false);
        index = Dice.Next(balloons.Length);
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
        if (waitTime >= flyTime) balloons[index].balloonBroken();
    }
}
