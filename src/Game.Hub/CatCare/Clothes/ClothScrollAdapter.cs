using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>The clothes, four to a shelf.</summary>
public sealed class ClothScrollAdapter : Adapter<ClothViewData>
{
    private const int Columns = 4;

    /// <summary>How much is seen of a cloth that other cats wear, so that nobody taps it in vain.</summary>
    private const float WornByOthers = 0.5f;

    /// <summary>How much is seen of a bonus that does nothing for this cat.</summary>
    private const float Wasted = 0.4f;

    public void Show(List<ClothViewData> clothes)
    {
        int gaps = (Columns - (clothes.Count % Columns)) % Columns;
        dataList = [.. clothes, .. Enumerable.Repeat(new ClothViewData(), gaps)];
        NotifyDataChanged();
    }

    public void ClickItem(int position) => SendCommand(Define.Notify.CatChangeCloth_ClickCloth, dataList?.ElementAtOrDefault(position));

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var cloth = dataList![position];
        int column = position % Columns;
        itemView.Name = $"cloth{position}";
        itemView.Need("ban_l").ActiveSelf = column == 0;
        itemView.Need("ban_c").ActiveSelf = column is > 0 and < Columns - 1;
        itemView.Need("ban_r").ActiveSelf = column == Columns - 1;

        var card = itemView.Need("dataView");
        card.ActiveSelf = itemView.Need("touchArea").ActiveSelf = cloth.id != "";
        if (cloth.id == "")
            return itemView;

        card.Need<Image>("img").Picture = cloth.imgSprite;
        card.Need<Text>("name").Text = cloth.name;
        card.Need<Text>("redNum/Text").Text = $"{cloth.unUsedCount}/{cloth.count}";
        card.Need("check").ActiveSelf = cloth.isCheck;
        card.GetOrAdd<Group>().Alpha = cloth.isCheck || cloth.unUsedCount > 0 ? 1 : WornByOthers;

        var tag = cloth.taglist.LastOrDefault();
        card.Need<Text>("tag/text").Text = tag?.name ?? "";
        card.Need<Text>("tag/num").Text = tag == null ? "" : $"+{tag.num}%";
        card.Need("tag").GetOrAdd<Group>().Alpha = cloth.isWasted ? Wasted : 1;
        CardTouch.Listen(itemView, () => Tap(position),
            () => SendInstanceCommand<Dialog3D.ShowDialogCommand>(Define.UI.CatClothIntroduceDialog, cloth));
        return itemView;
    }

    private void Tap(int position)
    {
        bool isFree = dataList![position].unUsedCount >= 1;
        AudioComponent.PlayClipAtPoint(isFree ? SoundAudio3DEnum.Cat_ChangeCloth : SoundAudio3DEnum.Material_Not_Enough);
        if (isFree)
            ClickItem(position);
    }
}
