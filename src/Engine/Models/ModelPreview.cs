using System.Numerics;

namespace Engine;

/// <summary>Shows one model within the interface, on a little stage of its own where nothing else stands.</summary>
public sealed class ModelPreview : Visual, INeedsRect
{
    private const float FieldOfView = 20;
    private const float Pitch = 8;

    private readonly KeptPicture kept = new();
    private SceneObject? floor;
    private Camera? camera;
    private ModelView? view;
    private (Model?, float, Vector2) aimedAt;

    public string Model
    {
        get;
        set
        {
            field = value;
            if (view != null)
                view.Model = value;
        }
    } = "";

    /// <summary>The controller that moves the model.</summary>
    public string Animator { get; set; } = "";

    /// <summary>A single clip instead, with its file: <c>Models/Cat sit</c>.</summary>
    public string Clip { get; set; } = "";

    /// <summary>Degrees about the upright axis; at 180 the model looks at the viewer.</summary>
    public float Facing { get; set; } = 200;

    public float Zoom { get; set; } = 1;

    /// <summary>The object that carries the model, for further things on it.</summary>
    [NotASetting]
    public SceneObject Figure
    {
        get
        {
            if (view == null)
                Build();

            return view!.Object;
        }
    }

    public override void Draw(Painter painter)
    {
        if (view?.Instance == null)
            return;

        Aim(view.Instance.Model);
        kept.Draw(this, painter, camera!);
    }

    protected override void Enabled() => Figure.Root.ActiveSelf = true;

    protected override void Disabled()
    {
        if (floor.Alive() != null)
            floor!.ActiveSelf = false;
    }

    protected override void Destroyed()
    {
        floor.Alive()?.Destroy();
        kept.Dispose();
    }

    private void Build()
    {
        floor = new SceneObject("stage", null, World);
        Scene.SetApart(floor);
        camera = new SceneObject("camera", floor).Add<Camera>();
        camera.OffScreen = true;
        camera.Orthographic = false;
        camera.FieldOfView = FieldOfView;
        view = new SceneObject("figure", floor).Add<ModelView>();
        view.Model = Model;
        if (Animator.Length > 0)
            view.Object.Add<Animator>().Controller = Animator;

        if (Clip.LastIndexOf(' ') is var cut and > 0)
        {
            var player = view.Object.Add<ClipPlayer>();
            player.Clips = Clip[..cut];
            player.Play = Clip[(cut + 1)..];
        }
    }

    /// <summary>Stands the camera so that the model fills the rectangle.</summary>
    private void Aim(Model model)
    {
        var wanted = (model, Zoom, Object.Rect!.Size);
        view!.Object.LocalAngles = new Vector3(0, Facing, 0);
        if (wanted == aimedAt)
            return;

        aimedAt = wanted;
        var (min, max) = (model.Bounds.Min, model.Bounds.Max);
        var middle = (min + max) / 2;
        var (width, height) = (MathF.Max(max.X - min.X, max.Z - min.Z), max.Y - min.Y);
        float half = MathF.Max(height, width * Object.Rect.Height / Object.Rect.Width) * 0.58f / Zoom;
        var (sin, cos) = MathF.SinCos(Pitch * Angle.ToRadians);
        float away = half / MathF.Tan(FieldOfView / 2 * Angle.ToRadians) + width / 2;
        camera!.Object.LocalPosition = new Vector3(0, middle.Y + sin * away, -cos * away);
        camera.Object.LookAt(new Vector3(0, middle.Y, 0));
    }
}
