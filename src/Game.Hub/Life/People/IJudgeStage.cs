/// <summary>The director of a match, above the judge's figure.</summary>
public interface IJudgeStage
{
    /// <param name="bodyPart">1 for the left hand, 2 for the right.</param>
    void CreatHandObj(string tableWare, int PosMode, int bodyPart);
}
