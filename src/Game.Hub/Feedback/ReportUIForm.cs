using Engine;

namespace Dialog3D;

/// <summary>Asks why something is reported. The last of the four reasons needs the player's own words.</summary>
public sealed class ReportUIForm : BaseDialog<ReportUIFormMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button btnClose = form.Need<Button>("UI/btnclose");
        public readonly InputFieldExtend inputContent = form.Need<InputFieldExtend>("UI/InputField");
        public readonly Button btnsubmit = form.Need<Button>("UI/btnsubmit");
        public readonly SceneObject togglePar = form.Need("UI/toggle");
    }
}
