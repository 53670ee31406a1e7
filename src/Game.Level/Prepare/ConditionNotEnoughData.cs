using Gloabal;

namespace LevelScene;

/// <summary>The label that no item of the player carries, or the labels that none carries together.</summary>
public class ConditionNotEnoughData
{
    public RequireType requireType;
    public int label;
    public List<int> furtherLabels = [];

    public List<int> AllLabels => [label, .. furtherLabels];
}
