/*
 * Draws from one table under two weights, robotPower or power, so a row's chance differs between
 * them. Null when no row has weight.
 */
using QVFW;

namespace Gloabal;

[PublicAPI]
public class TreviFountainRobotSourceDataProxy() : RowTableProxy<TreviFountainRobotSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TreviFountainRobotData";

    public TreviFountainRobotSourceInfo? GetRobotInfo() => Cell.Draw(datas, row => row.robotPower);

    public TreviFountainRobotSourceInfo? GetMyInfo() => Cell.Draw(datas, row => row.power);
}
