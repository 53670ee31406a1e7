/*
 * Draws a delay of 5 to 10 seconds at the start, then bursts and destroys the yarn once.
 */
using Engine;

namespace CatGameScene;

/// <summary>A ball of yarn holds the cat back until it vanishes.</summary>
public sealed class Level13 : LevelBase
{
    private SceneObject roll = null!;
    private float rollTime;
    private bool hasBurst;

    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        roll = sceneObj.Need("Roll");
        rollTime = Between(5, 10);
    }

    public override void UpdateLevel()
    {
        // The time runs on below zero, so hasBurst must stop a second burst.
        if ((rollTime -= Delta) >= 0 || hasBurst)
            return;

        hasBurst = true;
        Balloon.ShowBurst(roll);
        roll.Destroy();
    }
}
