/*
 * Plays one level for a task about levels. Work picks the level from the map's own rows through
 * CanPlay and LossesAt, opens it, plays the board and reads from the screen whether it was won.
 * Losses are kept in memory for as long as the step object lives, so repeated calls on one step
 * are what make it fall back to an earlier level.
 */
using Dialog3D;
using Gloabal;
using LevelScene;
using Rule = LevelScene.Rule;

namespace Game.Tests.Levels;

/// <summary>
/// Plays the newest level of the old street that the player has the items for, and an earlier one where that is too hard.
/// </summary>
public sealed class WinLevelsStep : TaskStep
{
    private const int MostPowerOfALevel = 10, Tries = 2;

    private readonly Dictionary<(int Chapter, int Level), int> losses = [];

    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_Level_PassScuccess or TaskType.Owned_Level;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        if (LevelStage.Power < MostPowerOfALevel)
            player.ComeBackAfter(TimeSpan.FromHours(5));

        player.OpenMap();
        // Whole-number division keeps a level at 0 until its second loss. Reversed, the newest
        // comes first, and MinBy takes the first of equals: with losses 2, 0, 0 from the newest
        // back, the keys are 1, 0, 0 and the second newest is played.
        var level = LevelProxies.Levels.LoadMapSource(1)!.datas.Where(CanPlay).Reverse().MinBy(row => LossesAt(row) / Tries)
            ?? throw player.Stuck("has the items for no open level");
        player.OpenChapter(level.bigLevel);
        player.OpenLevel(level.smallLevel);
        player.Start();
        player.PlayBoard();
        player.Wait(1);

        if (player.TryTap("NoStepUIForm(Clone)/Card/CloseButton"))
        {
            player.WaitUntil(() => LevelStage.IsOpen("FinishLevelUIForm"), "the result");
        }

        if (player.Seen("Win/Card") == null)
            losses[(level.bigLevel, level.smallLevel)] = LossesAt(level) + 1;
    }

    private int LossesAt(LevelSourceInfo row) => losses.GetValueOrDefault((row.bigLevel, row.smallLevel));

    /// <summary>
    /// A level without a save passes the star test, because null differs from Most.
    /// </summary>
    private static bool CanPlay(LevelSourceInfo row) =>
        LevelProxies.Need<LevelMainDataProxy>().GetBigLevelState(row.bigLevel) != BigLevelState.Lock
        && (row.smallLevel == 1 || LevelDataArchiveProxy.IsLevelFinish(1, row.bigLevel, row.smallLevel - 1))
        && LevelStage.Saved(row.bigLevel, row.smallLevel)?.maxStar != StarComponent.Most
        && Array.TrueForAll([row.Label1, row.Label2, row.Label3], wish =>
            Rule.GetRequireList(1, LevelSourceDataProxy.GetRequireType(wish), LevelSourceDataProxy.GetRequireLabels(wish), null).Count > 0);
}
