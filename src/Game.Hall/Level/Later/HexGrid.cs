using System.Collections;
using GameScene;

// Hints and lessons take part in the board's steps here. As it stands none does.
public sealed partial class HexGrid
{
    public void StartHelpTimer() { }

    public void RemoveHelpTimer() { }

    public void SetAllCellsHideHelp(bool onlyStopHelp) { }

    public bool IsCanClick4GameGuide(int index, int operate) => true;

    public IEnumerator UpdateGuide(bool skipCurrentGameVisitor)
    {
        yield break;
    }

    /// <summary>Marks the materials of a good move: one that the order needs, or one and the place where it composes.</summary>
    public void SetAllCellsShowHelp(List<int>? list) { }
}
