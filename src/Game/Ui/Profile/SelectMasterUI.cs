using Engine;

namespace Dialog3D;

/// <summary>Lets the player choose which of the two owners to be.</summary>
public sealed class SelectMasterUI : BaseDialog<SelectMasterUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button leftBtn = form.Need<Button>("leftBtn");
        public readonly Button rightBtn = form.Need<Button>("rightBtn");
        public readonly SceneObject leftPanel = form.Need("leftBtn/leftPanel");
        public readonly SceneObject rightPanel = form.Need("rightBtn/rightPanel");
        public readonly SceneObject leftImg = form.Need("leftBtn/leftPanel/bg/img");
        public readonly SceneObject rightImg = form.Need("rightBtn/rightPanel/bg/img");
        public readonly SceneObject leftBg = form.Need("leftBtn/leftPanel/bg/Image");
        public readonly SceneObject rightBg = form.Need("rightBtn/rightPanel/bg/Image");
        public readonly Button btn_ok = form.Need<Button>("btn_ok");
    }
}
