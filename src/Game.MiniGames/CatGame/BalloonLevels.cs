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
        if (flyTime <= 0)
            balloon.balloonBroken();
    }
}

public sealed class Level12() : BalloonPath(8, 15);

public sealed class Level15() : BalloonPath(3, 4);

public sealed class Level29 : BalloonPath;

public sealed class Level39 : BalloonPath;

/// <summary>The balloon bursts at the end of its path.</summary>
public sealed class Level8 : LevelBase;
