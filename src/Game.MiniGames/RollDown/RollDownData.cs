namespace RollDownScene;

public sealed class RollDownData
{
    public string map = ""; // the name of the level's file
    public bool isWinner;
    public int totalPlay;
    public int histroyFloor;
}
