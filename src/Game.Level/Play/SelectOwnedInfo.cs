using Engine;
using Gloabal;

namespace LevelScene;

/// <summary>What the player has chosen so far for the three requirements.</summary>
public class SelectOwnedInfo
{
    /// <summary>The score of the cafe when the level began.</summary>
    public long shopExperience;

    /// <summary>
    /// Of the first thing that the guest asks for: the place of the chosen item among the candidates (-1 before the choice), what it is
    /// worth for all labels that are asked for, the picture that flies from its card to the stage, and its worth label by label. The other
    /// two things follow in the same way.
    /// </summary>
    public int selectLabel1Index = -1;
    public long label1TotalExperience;
    public SceneObject? selectLabel1Animate;
    public List<SelectOwneRequireInfo> label1RequireValues = [];

    public int selectLabel2Index = -1;
    public long label2TotalExperience;
    public SceneObject? selectLabel2Animate;
    public List<SelectOwneRequireInfo> label2RequireValues = [];
    public int selectLabel3Index = -1;
    public long label3TotalExperience;
    public SceneObject? selectLabel3Animate;
    public List<SelectOwneRequireInfo> label3RequireValues = [];
    public RequireType currentRequireType;
    public int process; // the slot being chosen; 3 when all are

    public int IndexOf(int slot) => slot switch { 0 => selectLabel1Index, 1 => selectLabel2Index, _ => selectLabel3Index };

    public SceneObject? FlightOf(int slot) => slot switch { 0 => selectLabel1Animate, 1 => selectLabel2Animate, _ => selectLabel3Animate };

    public List<SelectOwneRequireInfo> ValuesOf(int slot) =>
        slot switch { 0 => label1RequireValues, 1 => label2RequireValues, _ => label3RequireValues };

    /// <summary>Fills the open slot with an item and goes on to the next.</summary>
    public void Choose(int index, OwnedInfo item)
    {
        switch (process)
        {
            case 0:
                selectLabel1Index = index;
                label1TotalExperience = item.totalExperience;
                break;
            case 1:
                selectLabel2Index = index;
                label2TotalExperience = item.totalExperience;
                break;
            default:
                selectLabel3Index = index;
                label3TotalExperience = item.totalExperience;
                break;
        }

        foreach (var value in ValuesOf(process))
            value.experience = item.ownedRequireInfoList.Find(owned => owned.label == value.label)?.experience ?? 0;

        process++;
    }
}

/// <summary>A label that a requirement names, with what the chosen item brings for it.</summary>
public class SelectOwneRequireInfo
{
    public int label;
    public long experience;
}
