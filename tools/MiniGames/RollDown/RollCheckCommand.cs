/*
 * Plays the chosen levels in one shared world, trying seeds from 1 upwards until RollPlayer wins,
 * and prints the winning try for each level. A run that gets stuck throws and ends the whole
 * check.
 */
using Economy;
using Engine;
using RollDownScene;

namespace MiniGames.Tools.RollDown;

/// <summary>Lets the scripted player play each level on the game's own scene, each time with another tower.</summary>
internal sealed class RollCheckCommand : ToolCommand
{
    private const int MostTries = 30, LevelsPerLine = 20;

    public override string Name => "roll-check";

    public override string Summary => "plays each level of the roll-down game until it is won, and lists the tries [FIRST LAST]";

    public override int Run(Content content, string[] args)
    {
        // Any number of arguments other than two selects all levels.
        var (first, last) = args is [var from, var to] ? (int.Parse(from), int.Parse(to)) : (1, RollLevelsCommand.Levels);
        Modules.GameModule.LoadAll();
        using var world = new World(ContentIndex.Locate()) { Strict = true };
        new SceneObject("Camera2D") { Tag = SmallGameMgr.CameraTag }.Add<Camera>();
        var game = world.Templates.Make("RollDownScene/Prefabs/Root").Get<Main>()!;
        int unwon = 0;
        foreach (int[] line in Enumerable.Range(first, last - first + 1).Chunk(LevelsPerLine))
        {
            // FirstOrDefault yields 0 when no try wins, which is free as a mark because seeds
            // start at 1. The list keeps the count and the printout below from playing the matches
            // again.
            var tries = line.Select(level => Enumerable.Range(1, MostTries).FirstOrDefault(seed => Wins(game, level, seed))).ToList();
            unwon += tries.Count(count => count == 0);
            Console.WriteLine($"{line[0],3}: {string.Join(' ', tries.Select(count => count > 0 ? $"{count,2}" : "--"))}");
        }

        return unwon == 0 ? 0 : 1;
    }

    private static bool Wins(Main game, int level, int seed)
    {
        // With at most 30 tries per level the seeds of different levels never meet: level 3, try 7
        // gives 307. Levels count from 1 here, but from 0 in GoTo.
        game.Dice = new Random((level * 100) + seed);
        RollDownMgr.Instance.GoTo(level - 1);
        game.StartLevel();
        return new RollPlayer(game).Play();
    }
}
