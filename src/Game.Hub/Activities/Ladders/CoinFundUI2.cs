using Engine;

namespace Dialog3D;

/// <summary>Gold for shop levels: one side for everybody, and a richer one for owners of the fund's card.</summary>
public sealed class CoinFundUI2 : LiveDialog<CoinFundUI2Mediator>
{
    public GridView steps { get; set; } = null!;

    /// <summary>The offer of the card.</summary>
    public SceneObject banner { get; set; } = null!;
}
