using System.Numerics;

namespace CatGameScene;

/// <summary>The cat starts at a random place.</summary>
public sealed class level3 : LevelBase
{
    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        Put(catObj, Between(-2.5f, 2.5f), 5.7f);
    }
}

public sealed class Level11 : LevelBase;

public sealed class Level14 : LevelBase;

/// <summary>After three seconds the cat drops onto one of two blocks, which gives way.</summary>
public sealed class Level16 : LevelBase
{
    private const float SecondsToDrop = 3;

    private float waitTime;
    private bool hasDropped;
    private bool left;

    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        left = Dice.Next(2) == 0;
        sceneObj.Need(left ? "cube3Acr" : "cube3Acr1").GetOrAdd<cube3AcrDynamic>();
    }

    public override void UpdateLevel()
    {
        waitTime += Delta;
        if (hasDropped || waitTime <= SecondsToDrop)
            return;

        hasDropped = true;
        Put(catObj, left ? 3.4f : -3.4f, 9.4f);
    }
}

/// <summary>A dog drops onto the other end of the cat's seesaw, from a random height.</summary>
public sealed class Level17 : LevelBase
{
    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        Put(sceneObj.Need("dog"), 3, Between(15, 19.6f));
    }
}

/// <summary>The cat comes in on one of four slides.</summary>
public sealed class Level18 : LevelBase
{
    public static readonly Vector2[] startPositon = [new(-7.5f, 7), new(-7.5f, 3), new(7.5f, 4.4f), new(7.5f, 8.4f)];
    private static readonly float[] rotateZ = [-15, -15, -165, -165];

    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        int index = Dice.Next(startPositon.Length);
        catObj.Angles = new Vector3(0, 0, rotateZ[index]);
        Put(catObj, startPositon[index].X, startPositon[index].Y);
    }
}

/// <summary>One of four shelves is missing.</summary>
public sealed class Level45 : LevelBase
{
    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        int chooseIdx = Dice.Next(1, 5);
        sceneObj.Need($"cube2Static{chooseIdx}").ActiveSelf = false;
    }
}
