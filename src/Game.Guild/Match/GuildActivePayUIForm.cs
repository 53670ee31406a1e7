using Engine;

namespace Dialog3D;

/// <summary>Sells a play of the guild match once the day's free ones are used up.</summary>
public sealed class GuildActivePayUIForm : BaseDialog<GuildActivePayMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly SceneObject _Diamond = form.Need("UI/btn_Diamond");
        public readonly Text _DiamondTxt = form.Need<Text>("UI/btn_Diamond/Text");
        public readonly Button _btnClose = form.Need<Button>("UI/Frame/BtnClose");
        public readonly Button _btnLeft = form.Need<Button>("UI/Frame/Bottom/btn_left");
        public readonly Button _btnRight = form.Need<Button>("UI/Frame/Bottom/btn_right");
        public readonly Text txt_description = form.Need<Text>("UI/Frame/txt_description");
    }
}
