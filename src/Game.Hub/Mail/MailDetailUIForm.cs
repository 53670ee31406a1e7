using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>One mail, with the goods that came with it.</summary>
public sealed class MailDetailUIForm : BaseDialog<MailDetailUIFormMediator>
{
    public ViewHoder viewHolder { get; } = new();

    protected override object WidgetHolder => viewHolder;

    public sealed class ViewHoder
    {
        public SceneObject card { get; set; } = null!;

        public SceneObject paper { get; set; } = null!;

        public Text subject { get; set; } = null!;

        public Text body { get; set; } = null!;

        public Text time { get; set; } = null!;

        public Text until { get; set; } = null!;

        public SceneObject rewardPanel { get; set; } = null!;

        public Button closeButton { get; set; } = null!;

        public Button btn_claim { get; set; } = null!;

        public Button btn_ok { get; set; } = null!;

        public Button btn_delete { get; set; } = null!;
    }
}
