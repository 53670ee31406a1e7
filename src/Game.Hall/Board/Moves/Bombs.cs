using System.Collections;
using Engine;

namespace GameScene;

/// <summary>
/// Bombs count the steps down on the board. The usual one helps the player: it raises the materials beside it, which may then compose. The
/// other one leaves a hole in the board.
/// </summary>
internal sealed class Bombs(HexGrid grid)
{
    private const float TimeToSee = 0.6f;

    // What bombs raise in this step, and how many of them are still exploding.
    private readonly List<HexCell> raised = [];
    private int exploding;

    public void Explode(HexCell bomb)
    {
        var near = grid.Beside(bomb);
        float time = bomb.StartBomb(near);
        raised.AddRange(HexGridCommonMethod.AddCellsNoRepeat(near, raised, null));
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

    /// <summary>Composes what bombs have raised, as three alike never stay side by side.</summary>
    public IEnumerator ComposeRaised()
    {
        if (raised.Count == 0)
            yield break;

        yield return Wait.Until(() => exploding == 0);

        List<HexCell> cells = [.. raised];
        raised.Clear();
        if (!cells.Exists(cell => cell.IsReadyToCompose()))
            yield break;

        // Or the player would see only what has come of it.
        yield return Wait.Seconds(TimeToSee);
        yield return grid.ClearMatchesAsync(cells, 0);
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
