using Engine;

namespace Dialog3D;

/// <summary>Players' comments with their replies, under three tabs.</summary>
public sealed class CommentUI : BaseDialog<CommentUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button closeButton = form.Need<Button>("UI/closeButton");
        public readonly Button addButton = form.Need<Button>("UI/addButton");
        public readonly Image headImg = form.Need<Image>("UI/Head/icon");
        public readonly Text name = form.Need<Text>("UI/Head/name");
        public readonly SceneObject commentScrollView = form.Need("UI/CommentScrollView");
        public readonly ToggleGroup toggleGroup = form.Need<ToggleGroup>("UI/Toggle");
        public readonly SceneObject emptyTip = form.Need("UI/EmptyTip");
    }
}
