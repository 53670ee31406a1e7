/// <summary>A verdict that the judge of a match has still to give.</summary>
public sealed class JudgeInfo
{
    /// <summary>1 for the left contestant, 2 for the right.</summary>
    public int place;

    /// <summary>Whether the verdict is about the contestant's cat.</summary>
    public bool isCat;
}

/// <summary>The director of a match, above the judge's figure.</summary>
public interface IJudgeStage
{
    /// <param name="bodyPart">1 for the left hand, 2 for the right.</param>
    void CreatHandObj(string tableWare, int PosMode, int bodyPart);
}
