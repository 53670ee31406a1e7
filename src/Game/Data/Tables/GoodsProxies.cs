/*
 * Ties the row types of goods, offers and adverts to the paths of their tables. Most classes here
 * only hand a row type and a path to their base class, so what a row holds is changed in the row
 * type and where it comes from in FILE_PATH. The restock routes differ: their rows sit in a list
 * inside one record, which can be null.
 */
using QVFW;

namespace Gloabal;

// The tables of what can be owned, each read by a class of its own.

public partial class MaterialSourceDataProxy() : TableProxy<MaterialSourceInfo>(FILE_PATH)
{
    /// <summary>
    /// A constant, so that the class header can pass it to the base constructor, where instance
    /// members are out of reach. The @ keeps the backslashes literal.
    /// </summary>
    public const string FILE_PATH = @"PurchaseScene\Config\MaterialSource";
}

public partial class UpgradeMaterialSourceDataProxy() : TableProxy<UpgradeMaterialSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\UpgradeMaterialSource";
}

public class MoneySourceDataProxy() : TableProxy<MoneySourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"PurchaseScene\Config\MoneySource";
}

public class GoodsSourceProxy() : TableProxy<GoodsSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GoodsSource";
}

/// <summary>
/// These rows derive directly from Property, not from BaseProperty like those of the TableProxy
/// classes here, and go through RowTableProxy.
/// </summary>
public class GoodsShopSourceDataProxy() : RowTableProxy<GoodsShopSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GoodsShopSource";
}

public class GiftBoxSourceProxy() : TableProxy<GiftBoxSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GiftBoxSource";
}

public class GiftTipSourceProxy() : TableProxy<GiftTipSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\GiftTipSource";
}

public partial class AdornSourceProxy() : TableProxy<AdornSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\AdornSource";
}

public class AdornRuleSourceProxy() : TableProxy<AdornRuleSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\AdornRuleSource";
}

public class CookingMaterialSourceProxy() : TableProxy<CookingMaterialSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\CookingMaterialSource";
}

public class EmailGoodsSourceProxy() : TableProxy<EmailGoodsSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\email_goods";
}

public class CoinFundSourceProxy() : TableProxy<CoinFundSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\coinsfund";
}

public class AdSourceProxy() : TableProxy<AdSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Dialog\Config\ad";
}

/// <summary>The restock routes.</summary>
public class PurchaseSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<PurchaseSourceData>(proxyName, data, @"PurchaseScene\Config\PurchaseSource")
{
    /// <summary>
    /// Hides the base's NAME. Constants are bound at compile time, so reading it through the base
    /// class gives the base's value.
    /// </summary>
    public new const string NAME = "PurchaseSourceDataProxy";

    public PurchaseSourceDataProxy() : this(null, null)
    {
    }

    /// <summary>
    /// Null when Record is, so check it before reading datas.
    /// </summary>
    public PurchaseSourceData? PurchaseSource_Data => Record;
}
