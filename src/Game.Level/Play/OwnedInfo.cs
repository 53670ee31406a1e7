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

    /// <summary>All labels of the item, also those that nobody asks for.</summary>
    public List<LabelInfo> ownedRequireInfoList = [];

    public bool isSelected;
    public long totalExperience; // of the labels that are asked for
    public Picture? animateImage; // flies to the stage
    public ShopType shopType = ShopType.Zodizi;
    public FoodExhibitType foodExhibitType;

    /// <summary>
    /// A cat brings nothing for a label that it only gets at a higher level. Nor does an item help that lacks one of two labels: the whole
    /// amount of that label would have to be collected piece by piece.
    /// </summary>
    public bool Helps => totalExperience > 0 && !ownedRequireInfoList.Exists(label => label is { showStar: true, experience: < 1 });

    /// <summary>Tells the player why the item can't be chosen.</summary>
    public string WhyItDoesNotHelp =>
        ownedRequireInfoList.FindAll(label => label is { showStar: true, lockedUntil: > 0 }).MaxBy(label => label.lockedUntil) is { } locked
            ? $"{name}升到{locked.lockedUntil}级才能帮上忙"
            : $"{name}现在还帮不上忙";
}

public class LabelInfo
{
    public int label;
    public string labelDescription = "";

    /// <summary>
    /// What the card shows beside the label: its <see cref="experience"/>, or "Lv.3" for a label that a cat only gets later.
    /// </summary>
    public string valueDescription = "";

    /// <summary>What a piece of this label is worth on the board, both in points and towards the amount that is asked for.</summary>
    public long experience;

    public int lockedUntil; // the level at which a cat gets it; 0 when it has it
    public bool showStar; // the requirement asks for it

    /// <summary>The piece that stands for the label on the board, or a plain sign for a label that isn't asked for.</summary>
    public Picture? bg;

    public Picture? fg;
}

/// <summary>Where the flight of a chosen card begins.</summary>
public readonly record struct SelectItemAniamnteST(int index, Vector3 flyFromPosition);

/// <summary>The card that a guide chooses for the player.</summary>
public readonly record struct GuidedChoice(int index, SceneObject? obj);
