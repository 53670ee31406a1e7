using Engine;

namespace Dialog3D;

/// <summary>What a player without a guild sees: guilds to join, and what founding one takes.</summary>
public sealed class GuildListUI : BaseDialog<GuildListUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button btnCancel = form.Need<Button>("UI/backButton");
        public readonly Button ButtonHelp = form.Need<Button>("UI/title/ButtonHelp");
        public readonly ToggleGroup group = form.Need<ToggleGroup>("UI/ShopToggle");
        public readonly SceneObject listPanel = form.Need("UI/listPanel");
        public readonly Button btnFind = form.Need<Button>("UI/listPanel/FindPanel/FindButton");
        public readonly InputField inputSerch = form.Need<InputField>("UI/listPanel/FindPanel/InputField");
        public readonly SceneObject guildGridView = form.Need("UI/listPanel/ScrollView");
        public readonly SceneObject EmptyTip = form.Need("UI/listPanel/EmptyTip");
        public readonly SceneObject addPanel = form.Need("UI/AddPanel");
        public readonly Image currentIcon = form.Need<Image>("UI/AddPanel/Panel1/iconBg/icon");
        public readonly Button btnSelectIcon = form.Need<Button>("UI/AddPanel/Panel1/Button");
        public readonly InputField inputName = form.Need<InputField>("UI/AddPanel/Panel2/InputField");
        public readonly InputField inputDec = form.Need<InputField>("UI/AddPanel/Panel3/InputField");
        public readonly Button typeLeft = form.Need<Button>("UI/AddPanel/Panel4/leftButton");
        public readonly Button typeRight = form.Need<Button>("UI/AddPanel/Panel4/rightButton");
        public readonly Text typetext = form.Need<Text>("UI/AddPanel/Panel4/Image/Text");
        public readonly Button levelLeft = form.Need<Button>("UI/AddPanel/Panel5/leftButton");
        public readonly Button levelRight = form.Need<Button>("UI/AddPanel/Panel5/rightButton");
        public readonly Text levelText = form.Need<Text>("UI/AddPanel/Panel5/Image/Text");
        public readonly Button btnAdd = form.Need<Button>("UI/AddPanel/Button");
    }
}
