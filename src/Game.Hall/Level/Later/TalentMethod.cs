namespace GameScene;

/// <summary>Where the talents of cats act on the board. As it stands here, nowhere.</summary>
public static class TalentMethod
{
    public static int GetGridIndex4Add1Power4Clear(IReadOnlyList<HexCell> cells) => -1;
}
