using Engine;

namespace Dialog3D;

/// <summary>A dialog with pictures to choose from.</summary>
public abstract class PictureChooser<TMediator> : BaseDialog<TMediator> where TMediator : class, IMediator, new()
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly SceneObject headGridView = form.Need("ScrollView");
        public readonly Button btnCancel = form.Need<Button>("btn_close");
        public readonly Button btnOk = form.Need<Button>("btn_ok");
    }
}
