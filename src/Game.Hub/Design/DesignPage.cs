using Engine;

namespace Dialog3D;

/// <summary>Marks the dialogs that cover the hub's world, whatever their mediator.</summary>
public interface IDesignPage
{
    SceneObject topFrame { get; }
}

/// <summary>A dialog that fills the screen, so that the hub's world need not be drawn behind it.</summary>
public abstract class DesignPage<T> : BaseDialog<T>, IDesignPage where T : class, IMediator, new()
{
    private const float GrownAfter = 0.5f;

    public SceneObject topFrame { get; set; } = null!;

    public Button? rmbGiftButton { get; set; }

    protected override void OnDialogStart() => rmbGiftButton?.Object.ActiveSelf = false;

    protected override void Started()
    {
        base.Started();
        After(GrownAfter, () => ShowSceneCamera(false));
    }

    protected override void OnDialogDestroy()
    {
        // Such pages can open each other. While another one is open below this one, the hub stays covered.
        if (!World.FindAll<BaseDialog0>().Any(form => form is IDesignPage && form != this && form.IsRunning))
            ShowSceneCamera(true);
    }
}
