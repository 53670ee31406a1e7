/*
 * Passes the lookup of a picture on to LevelScene.FinishLevelCommand.
 */
using Engine;

namespace StallMatchScene;

public sealed partial class FinishLevelCommand
{
    [PublicAPI]
    public static Picture? LoadSprite(string name) => LevelScene.FinishLevelCommand.LoadSprite(name);
}
