using System.Collections;
using Engine;

namespace GameScene;

/// <summary>
/// Bombs count the steps down on the board. The usual one helps the player: it raises the materials beside it. These compose as soon as the
/// player moves one of them, not by themselves. The other one leaves a hole in the board.
/// </summary>
internal sealed class Bombs(HexGrid grid)
{
    private int exploding;

    /// <summary>Whether no bomb is exploding. Until then a material that moves would escape the blast, or get lost in it.</summary>
    public bool AreQuiet => exploding == 0;

    public void Explode(HexCell bomb)
    {
        var near = grid.Beside(bomb);
        float time = bomb.StartBomb(near);
        exploding++;
        grid.Begin(Blast());

        IEnumerator Blast()
        {
            yield return Wait.Seconds(time);
            Raise(near, bomb);
            exploding--;
        }
    }

    /// <summary>Removes a bomb. Materials beside it rise by a level, and lose their covers.</summary>
    public void Raise(List<HexCell> near, HexCell bomb)
    {
        grid.PlaySound(SoundAudioEnum.Material_BombSound);
        bomb.RemoveMaterial();
        foreach (var cell in near)
            cell.InitCell(cell.GetCellType(0), Math.Min(cell.GetCellLevel(0) + 1, CellContent.HighestLevel), 0, 0);
    }

    /// <summary>Counts down the kind of bomb that leaves a hole in the board.</summary>
    public void CountDown(HexCell bomb)
    {
        int stepsLeft = bomb.GetCellLevel(0);
        if (stepsLeft != 0)
        {
            bomb.SetCellLevel(stepsLeft - 1);
            return;
        }

        bomb.RemoveAll();
        grid.Layout.TurnIntoHole(bomb.Index);
    }
}
