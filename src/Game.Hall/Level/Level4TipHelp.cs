namespace GameScene;

/// <summary>A level that was lost, and whether the player has paid for help with it.</summary>
[Serializable]
public class Level4TipHelp
{
    public int level;
    public int isTiped;
}
