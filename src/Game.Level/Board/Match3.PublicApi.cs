using System.Numerics;
using MatchBoard;
using Cell = MatchBoard.Cell;

public sealed partial class Match3
{
    [PublicAPI]
    public void test1() => Rules.AddStartEffects(Codes.Bomb);

    [PublicAPI]
    public void test2() => View.Hud.Rate(1, 45, 60);

    [PublicAPI]
    public void test3() => View.Hud.Rate(2, 90, 60);

    /// <summary>Where the middle of a cell is on the virtual screen.</summary>
    [PublicAPI]
    public Vector2 ScreenPointOf(Cell at) => camera_main.WorldToScreen(Object.ToWorld(at.Place())).AsVector2();
}
