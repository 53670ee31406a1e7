/*
 * Runs the scripted player over the bounce ball maps that the arguments select, prints each
 * outcome and the number lost, and returns 1 if any was lost, otherwise 0.
 */
using BounceBallScene;
using Economy;
using Engine;

namespace MiniGames.Tools.BounceBall;

/// <summary>Plays the maps of the bouncing balls, so that none is published that can't be won.</summary>
internal sealed class PlayBounceMaps : ToolCommand
{
    public override string Name => "bounce-play";

    public override string Summary => "[FIRST [LAST]]  lets the scripted player play the bounce ball maps; fails if it loses one";

    public override int Run(Content content, string[] args)
    {
        Log.Level = LogLevel.Error;
        var index = ContentIndex.Locate();
        int lost = 0;
        foreach (int level in LevelRange.Of(args, Gloabal.ProConst.SmallGameTopLevel.BounceBall))
        {
            // Where ReadText gives null, nothing is played and the default outcome is printed and
            // judged instead.
            var outcome = index.ReadText(Main.MapFolder + level) is { } map ? BouncePlayer.Try(index, map) : default;
            Console.WriteLine($"{level}: {outcome}");
            if (!outcome.IsWon)
                lost++;
        }

        Console.WriteLine($"{lost} lost");
        return Math.Min(lost, 1);
    }
}
