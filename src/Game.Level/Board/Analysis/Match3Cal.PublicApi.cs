/*
 * Tests a disk for empty cells; blockers and blanks count as filled.
 */
namespace MatchBoard;

public sealed partial class Match3Cal
{
    [PublicAPI]
    public static bool IsDiskFull(int[,] disk) => Array.TrueForAll(Cell.All, at => disk[at.X, at.Y] != Codes.Empty);
}
