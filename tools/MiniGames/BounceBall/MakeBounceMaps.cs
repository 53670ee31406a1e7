/*
 * Draws maps for each requested level, has BouncePlayer play them, and stores the first one won.
 * Level and attempt alone seed a map's design.
 */
using BounceBallScene;
using Economy;
using Engine;

namespace MiniGames.Tools.BounceBall;

/// <summary>Writes the maps of the bouncing balls, each just easy enough for a scripted player.</summary>
internal sealed class MakeBounceMaps : ToolCommand
{
    public override string Name => "bounce-make";

    public override string Summary => "[FIRST [LAST]]  writes the bounce ball maps, each eased until the scripted player wins it";

    public override int Run(Content content, string[] args)
    {
        Log.Level = LogLevel.Error;
        var index = ContentIndex.Locate();
        foreach (int level in LevelRange.Of(args, Gloabal.ProConst.SmallGameTopLevel.BounceBall))
        {
            // Only a win ends this loop. Each attempt multiplies the points of blocks by 0.93,
            // before rounding, so attempt 10 asks about 48% of attempt 0.
            for (int attempt = 0; ; attempt++)
            {
                var map = new MapMaker(level, attempt).Make();
                if (BouncePlayer.Try(index, map.ToString()) is not { IsWon: true } outcome)
                    continue;

                content.WriteText($"{Main.MapFolder}{level}.txt", [map.ToString()]);
                Console.WriteLine($"{level}: attempt {attempt + 1}, {map.Blocks.Sum(block => block.Number)} points, {outcome}");
                break;
            }
        }

        return 0;
    }
}
