using QVFW;

namespace Gloabal;

public partial class ShoppingCardSourceDataProxy
{
    /// <summary>The id of a row drawn by weight; "" when none has any.</summary>
    [PublicAPI]
    public static string GetOutputGoodsId(List<MaterialSourceInfo> materials) => Cell.Draw(materials, row => row.outputWeight)?.id ?? "";

    /// <inheritdoc cref="GetOutputGoodsId(List{MaterialSourceInfo})"/>
    [PublicAPI]
    public static string GetOutputGoodsId(List<UpgradeMaterialSourceData> materials) =>
        Cell.Draw(materials, row => row.outputWeight)?.id ?? "";
}
