using Engine;
using Modules;

namespace Game.Testing;

public static class GameContent
{
    static GameContent() => GameModule.LoadAll();

    /// <summary>One index for all tests of a process, as listing the files takes longer than most tests.</summary>
    public static ContentIndex Index { get; } = ContentIndex.Locate();
}
