using System.Numerics;
using Engine;
using Gloabal;

namespace LevelScene;

/// <summary>A dish or cat of the player that can serve a requirement.</summary>
public class OwnedInfo
{
    public string id = "";
    public RequireType requireType;
    public Picture? headImage;
    public string name = "";
    public int level;
    public Picture? rarityLevelSprite;
    public int rarityLevel;
    public int star = -1; // cats have none
    public List<LabelInfo> ownedRequireInfoList = [];
    public bool isSelected;
    public long totalExperience; // of the labels that are asked for
    public Picture? animateImage; // flies to the stage
    public ShopType shopType = ShopType.Zodizi;
    public FoodExhibitType foodExhibitType;

    /// <summary>A cat brings nothing for a label that it only gets at a higher level.</summary>
    public bool Helps => totalExperience > 0;

    /// <summary>Tells the player why the item can't be chosen.</summary>
    public string WhyItDoesNotHelp => ownedRequireInfoList.Find(label => label is { showStar: true, lockedUntil: > 0 }) is { } locked
        ? $"{name}升到{locked.lockedUntil}级才能帮上忙"
        : $"{name}现在还帮不上忙";
}

public class LabelInfo
{
    public int label;
    public string labelDescription = "";
    public string valueDescription = "";
    public long experience;
    public int lockedUntil; // the level at which a cat gets it; 0 when it has it
    public bool showStar; // the requirement asks for it
    public Picture? bg;
    public Picture? fg;
}

/// <summary>What the player has chosen so far for the three requirements.</summary>
public class SelectOwnedInfo
{
    public long shopExperience;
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
        {
            value.experience = item.ownedRequireInfoList.Find(owned => owned.label == value.label)?.experience ?? 0;
        }
        process++;
    }
}

/// <summary>A label that a requirement names, with what the chosen item brings for it.</summary>
public class SelectOwneRequireInfo
{
    public int label;
    public long experience;
}

/// <summary>Where the flight of a chosen card begins.</summary>
public readonly record struct SelectItemAniamnteST(int index, Vector3 flyFromPosition);

/// <summary>The card that a guide chooses for the player.</summary>
public readonly record struct GuidedChoice(int index, SceneObject? obj);
