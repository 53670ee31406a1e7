/// <summary>A verdict that the judge of a match has still to give.</summary>
public sealed class JudgeInfo
{
    /// <summary>1 for the left contestant, 2 for the right.</summary>
    public int place;

    /// <summary>Whether the verdict is about the contestant's cat.</summary>
    public bool isCat;
}
