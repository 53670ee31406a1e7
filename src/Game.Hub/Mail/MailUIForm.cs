using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The player's mails, the newest first.</summary>
public sealed class MailUIForm : BaseDialog<MailUIFormMediator>
{
    public ViewHoder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHoder
    {
        public Button closeButton { get; set; } = null!;

        public Button deleteAllButton { get; set; } = null!;

        public SceneObject ScrollView { get; set; } = null!;

        public SceneObject EmptyTip { get; set; } = null!;
    }
}
