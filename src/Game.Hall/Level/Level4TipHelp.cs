namespace GameScene;

/// <summary>A level that was lost, and whether the player has paid for help with it.</summary>
[Serializable]
public class Level4TipHelp
{
    public int level;

    /// <summary>1 when help was paid for.</summary>
    public int isTiped;
}
