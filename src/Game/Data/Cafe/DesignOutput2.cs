using Gloabal;

namespace Dialog3D;

/// <summary>An item of the catalogues.</summary>
public class DesignOutput2 : DesignedOwnedInfo, IComparable<DesignOutput2>
{
    public GoodsBigType type;
    public bool isOwned;
    public string name = "";
    public int level;
    public int quality;
    public string qualityText = "";
    public int star = 1;
    public MoneyCostOutput money = new();
    public bool showReddot;
    public FoodExhibitType exhibitType;
    public bool isDeveloped;
    public string sellType = "";
    public string sellType2 = "";
    public bool isGuideObject; // the tutorial points at it

    /// <summary>Whether it was chosen last for a level, and below it, for a competition.</summary>
    public bool isLastUsed_level;
    public bool isLastUsed_competition;

    /// <summary>Its main property.</summary>
    public string maxTag = "";

    public int CompareTo(DesignOutput2? other) => designOrder.CompareTo(other?.designOrder ?? 0);
}
