using Engine;

namespace Dialog3D;

/// <summary>The card of a member, with what the player's own rank allows to do about them.</summary>
public sealed class GuildSettingUI : BaseDialog<GuildSettingUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button btn_close = form.Need<Button>("btn_close");
        public readonly Button btnKick = form.Need<Button>("panel/ButtonPanel/delButton");
        public readonly Button btnCancerIdfy = form.Need<Button>("panel/ButtonPanel/Button"); // a manager becomes a plain member
        public readonly Button BtnSetIdfy = form.Need<Button>("panel/ButtonPanel/ButtonSet"); // and the other way round
        public readonly Button BtnReporte = form.Need<Button>("panel/ButtonPanel/reportButton");
        public readonly SceneObject btnPannel = form.Need("panel/ButtonPanel");
        public readonly Text nick = form.Need<Text>("panel/Image/Panel2/Text0");
        public readonly Text vipnick = form.Need<Text>("panel/Image/Panel2/vipText0");
        public readonly Text zhiwei = form.Need<Text>("panel/Image/Panel2/Text1");
        public readonly Text shoplv = form.Need<Text>("panel/Image/Panel2/Text2");
        public readonly Text shopScore = form.Need<Text>("panel/Image/Panel2/Text3");
        public readonly Image head = form.Need<Image>("panel/Image/Panel1/Viewport/img");
        public readonly SceneObject imgbox = form.Need("panel/Image/Panel1/Image");
        public readonly SceneObject imgVipbox = form.Need("panel/Image/Panel1/Imagevip");
        public readonly SceneObject vip = form.Need("panel/Image/Panel1/vip");
        public readonly SceneObject vip1 = form.Need("panel/Image/Panel1/vip1");
    }
}
