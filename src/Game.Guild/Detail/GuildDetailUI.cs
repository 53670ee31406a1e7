using Engine;

namespace Dialog3D;

/// <summary>A guild with its members: the player's own, or one from the list.</summary>
public sealed class GuildDetailUI : BaseDialog<GuildDetailMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button btnCancel = form.Need<Button>("UI/btn_close");
        public readonly SceneObject guildGridView = form.Need("UI/listPanel/ScrollView");
        public readonly SceneObject EmptyTip = form.Need("UI/listPanel/EmptyTip");
        public readonly Image guildIcon = form.Need<Image>("UI/topPanel/icon");
        public readonly Text guildName = form.Need<Text>("UI/topPanel/name");
        public readonly Text guildPlayerNum = form.Need<Text>("UI/topPanel/countPanel/count");
        public readonly Text guildScore = form.Need<Text>("UI/topPanel/detailPanel/text1");
        public readonly Text lvLimit = form.Need<Text>("UI/topPanel/detailPanel/text2");
        public readonly Text guildOpenType = form.Need<Text>("UI/topPanel/detailPanel/text4");
        public readonly Button btnJoin = form.Need<Button>("UI/Button");
        public readonly Button btnset = form.Need<Button>("UI/topPanel/btnset");
        public readonly Button btnLeave = form.Need<Button>("UI/ButtonLeave");
        public readonly Text Des = form.Need<Text>("UI/topPanel/Des");
    }
}
