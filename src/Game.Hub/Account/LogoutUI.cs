using Engine;

namespace Dialog3D;

/// <summary>Cancels the account, after a pause for reading what that means.</summary>
public sealed class LogoutUI : BaseDialog<LogoutUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly SceneObject middlePanel = form.Need("middlePanel");
        public readonly Text lbl = form.Need<Text>("middlePanel/lbl1");
        public readonly Button button1 = form.Need<Button>("button1"); // cancels the account
        public readonly Text time = form.Need<Text>("button1/time");
        public readonly Button button2 = form.Need<Button>("button2"); // keeps it
        public readonly Button closeButton = form.Need<Button>("btn_close");
    }
}
