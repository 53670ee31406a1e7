using System.Globalization;

namespace GameScene;

/// <summary>The values of the material on a place, and the rules that keep them consistent.</summary>
public sealed class CellContent
{
    internal const int HighestLevel = 9;

    /// <summary>The covers up to this number take a material's place. All others have numbers from 101 on.</summary>
    internal const int LastWithoutMaterial = 6;

    private int level;

    /// <summary>A <see cref="MaterialEnum"/>, 0 for an empty place.</summary>
    public int Type { get; private set; }

    /// <summary>The material's level. An egg has no level of its own and counts as 1.</summary>
    public int Level => Type == (int)MaterialEnum.WhiteEgg ? 1 : level;

    /// <summary>The cover of the material, a <see cref="NegativeEffectEnum"/>; 0 for none.</summary>
    public int Effect { get; private set; }

    /// <summary>How many layers the cover has below the top one. With 0, the next layer that is taken off is the last.</summary>
    public int EffectLevel { get; set; }

    /// <summary>What a full storage box holds, as <see cref="StoredMaterials"/> writes it. Empty for everything else.</summary>
    public string ExtraInfo { get; set; } = "";

    /// <summary>Whether the material is being merged or destroyed right now.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>The picture of a basic material, which looks richer with each level.</summary>
    internal static string PictureOf(int type, int level) => string.Create(CultureInfo.InvariantCulture, $"Hex/Board/{type}/{level}");

    /// <summary>Changes the material's type. Another type loses the cover.</summary>
    public void SetType(int type)
    {
        if (type != Type)
            RemoveEffectLevel();

        Type = type;
    }

    /// <summary>Changes the level. Levels that a basic material can't have are ignored.</summary>
    public void SetLevel(int value)
    {
        if ((MaterialEnum)Type is MaterialEnum.None or MaterialEnum.WhiteEgg or MaterialEnum.ColorBall)
            value = 0;
        if (Type > (int)MaterialEnum.Milk || value <= HighestLevel)
            level = value;
    }

    public void SetEffect(int value)
    {
        if (value is >= 1 and <= LastWithoutMaterial)
        {
            SetType(0);
            SetLevel(0);
        }

        Effect = value;
    }

    /// <summary>Removes the cover and its level.</summary>
    public void RemoveEffectLevel()
    {
        Effect = 0;
        EffectLevel = 0;
    }

    internal void TakeOver(CellContent other)
    {
        Type = other.Type;
        level = other.level;
        Effect = other.Effect;
        EffectLevel = other.EffectLevel;
        ExtraInfo = other.ExtraInfo;
        IsPlaying = other.IsPlaying;
    }
}
