using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// What a shop of the last level saves its gold for: the cheapest piece of the grand furniture that the open shop lacks, or else the other
/// one, and how far the purse has come. A tap tries the piece in its room.
/// </summary>
public sealed class WishBar
{
    private readonly Text text;
    private readonly SceneObject fill;
    private FurnitureSourceData? wish;

    public WishBar(Button bar)
    {
        text = bar.Object.Need<Text>("Text");
        fill = bar.Object.Need("bar");
        InheritViewMediator.AddClickListener(bar, TryOn, SoundAudio3DEnum.Dialog_Open);
    }

    public void Refresh()
    {
        wish = FindWish();
        if (wish == null)
        {
            text.Text = "梦想家具集齐啦";
            Fill(1);
            return;
        }

        var price = PriceOf(wish);
        long saved = ProxyCollection.bagProxy.GetMoney(price.type);
        text.Text = saved >= price.num ? $"{wish.name} 买得起啦" : $"{wish.name} 还差{Calculate.TextOfMissing(price.num - saved)}";
        Fill((float)saved / price.num);
    }

    internal static FurnitureSourceData? FindWish() => ProxyCollection.furnitureSourceProxy.data.datas
        .Where(piece => piece.sort == FurnitureSourceProxy.GrandSeries && !Gift.IsOwned(GoodsBigType.Furniture, piece.id))
        .MinBy(piece => (piece.shopType != ProxyCollection.yardProxy.data.shopType, PriceOf(piece).num));

    internal static MoneyCostOutput PriceOf(FurnitureSourceData piece) => MoneyCostOutput.Of(piece.price);

    private void Fill(float share) => fill.Rect!.SetWidth(fill.Parent!.Rect!.Width * Math.Min(1, share));

    private void TryOn()
    {
        Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Furniture) { placeType = [wish?.place ?? 0] });
        if (wish == null)
            return;

        KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.OnClick_FurnitureIcon, wish.place);
        int row = Yard.GetFurnitures(wish.shopType, wish.place).FindIndex(piece => piece.id == wish.id);
        KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.Guide_Furniture_ClickItem, row);
    }
}
