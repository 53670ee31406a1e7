using Engine;
using MatchBoard;

namespace LevelScene;

/// <summary>
/// Plays a game without a view on another thread, while the player looks at the first level's preparation. The runtime compiles parts of
/// the rules when they are first called, and that would hold up the start of the level and its first moves.
/// </summary>
internal static class BoardRehearsal
{
    private static readonly long[] worthOne = [1, 1, 1, 1, 1, 1];
    private static int hasBegun;

    public static void Begin(ContentIndex content, int level)
    {
        if (Interlocked.Exchange(ref hasBegun, 1) == 0)
            Task.Run(() => Play(content, level));
    }

    private static void Play(ContentIndex content, int level)
    {
        if (LevelFiles.Read(content, level, out _) is not { } plan)
            return;

        var board = new Board(plan, new BoardSetup { Steps = 10 });
        board.Start(worthOne, chance: 1);
        new AutoPlayer(board, seed: 1).PlayOut();
    }
}
