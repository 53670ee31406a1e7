using Dialog3D;
using Engine;
using QVFW;

namespace Gloabal
{
    /// <summary>Asks whether the player wants to see an advert for what the body offers.</summary>
    public sealed class OPenADTipDialogCommand : BaseCommand
    {
        public const string Show = "showcommonadtipdialog";

        public override void Execute(INotification notification) =>
            SendInstanceCommand<ShowDialogCommand>(nameof(CommonADTipDialog), notification.Body);
    }
}

namespace Dialog3D
{
    public sealed class CommonADTipDialog : BaseDialog<CommonADTipDialogMediator>
    {
        public Text title { get; set; } = null!;

        public Text describtion { get; set; } = null!;

        public Text leftTimes { get; set; } = null!;

        public Text cooldown { get; set; } = null!;

        public Button btn_play { get; set; } = null!;

        public Button btn_close { get; set; } = null!;
    }
}
