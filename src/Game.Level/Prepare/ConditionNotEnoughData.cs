using Gloabal;

namespace LevelScene;

/// <summary>The label that no item of the player carries.</summary>
public class ConditionNotEnoughData
{
    public RequireType requireType;
    public int label;
}
