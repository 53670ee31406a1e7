using ClientDefine;
using KVX;
using static ClientDefine.PetShopGoodsType;
using static KVX.ResourceManager;

namespace Review;

/// <summary>Says in a line what consumable goods bring, as their descriptions only tell a story. It is read before they are paid.</summary>
internal static class OfferUse
{
    /// <summary>Empty for goods that nobody uses in the house.</summary>
    public static string Of(PetShopOffer offer) => offer.type switch
    {
        food => "倒进食盆，一份够一只猫吃2小时，哪种都管饱",
        snack => "喂给猫咪，它有时会送你一只箱子",
        fishFood when offer.id == $"{FishingGame.Net}" => $"一网最多{FishingGame.CountCouldInNet}条，有{FishOn(offer.id)}",
        fishFood => $"能钓到{FishOn(offer.id)}",
        seed when Util.GetListDataById(offer.id, Instance.VegetableSeedEditData!.datas) is { } row => $"{row.time}长成，至少收{row.output}份",
        Clean when Util.GetListDataById(offer.id, Instance.CatCleanEditData!.datas) is { } row => $"每用一次，猫咪的好感+{row.baseLike}",
        _ => "",
    };

    private static string FishOn(string bait) =>
        string.Join('、', FishingGame.EntriesOf(QVFW.Cell.Number(bait)).Select(entry => Ware.Fish.NameOf($"{entry.Fish}")));
}
