using Dialog3D;
using Engine;

/// <summary>The festival of a new shop: tasks for each of its first seven days, and the boxes that they open.</summary>
public sealed class OpenActivityUI : BaseDialog<OpenActivityUIMediator>
{
    public ViewHolder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHolder
    {
        public Button closeButton { get; set; } = null!;

        public SceneObject helpTrans { get; set; } = null!;

        public SceneObject rewardScrollView { get; set; } = null!;

        public SceneObject toggleScrollView { get; set; } = null!;

        public SceneObject taskScrollView { get; set; } = null!;

        public Text remainTimeText { get; set; } = null!;

        public SceneObject afterwards { get; set; } = null!;

        public SceneObject progressBar { get; set; } = null!;

        public Text labelText { get; set; } = null!;
    }
}
