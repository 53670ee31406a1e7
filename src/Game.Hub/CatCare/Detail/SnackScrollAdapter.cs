using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>The snacks that the player can give to a cat.</summary>
public sealed class SnackScrollAdapter : KVX.Adapter<SnacksViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var card = dataList![position];
        itemView.Name = $"item{position}";
        itemView.Need<Image>("img").Picture = card.imgSprite;
        itemView.Need<Text>("redNum/Text").Text = $"{card.num}";
        itemView.Need<Text>("exp").Text = $"经验+{card.exp}";
        itemView.Need<Text>("name").Text = card.name;
        itemView.Need("check").ActiveSelf = card.isChecked;
        itemView.Need("multiple").ActiveSelf = card.multiple > 1;
        itemView.Need<Text>("multiple/Text").Text = $"{card.multiple}x";
        CardTouch.Listen(itemView, () => Choose(card),
            () => SendInstanceCommand<Dialog3D.ShowDialogCommand>(Define.UI.SnacksIntroduceDialog, card));
        return itemView;
    }

    private void Choose(SnacksViewData card)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        SendCommand(Define.Notify.CatDetail_ClickSnacks, card);
    }
}
