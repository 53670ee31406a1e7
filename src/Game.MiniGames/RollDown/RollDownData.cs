namespace RollDownScene;

public sealed class RollDownData
{
    public string map = ""; // the name of the level's file
    public bool isWinner;
    public int totalPlay;

    /// <summary>From the archive. The form keeps its place hidden.</summary>
    public int histroyFloor;
}
