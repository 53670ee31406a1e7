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

    public bool showStar; // the requirement asks for it

    /// <summary>The piece that stands for the label on the board, or a plain sign for a label that isn't asked for.</summary>
    public Picture? bg;

    public Picture? fg;
}

/// <summary>Where the flight of a chosen card begins.</summary>
public readonly record struct SelectItemAniamnteST(int index, Vector3 flyFromPosition);

/// <summary>The card that a guide chooses for the player.</summary>
public readonly record struct GuidedChoice(int index, SceneObject? obj);
