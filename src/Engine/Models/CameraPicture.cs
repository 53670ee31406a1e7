using SkiaSharp;

namespace Engine;

/// <summary>Shows within the interface what an off-screen camera sees, such as a cat in its dialog.</summary>
public sealed class CameraPicture : Visual
{
    private SKImage? picture;

    public Camera? Camera { get; set; }

    public override void Draw(Painter painter)
    {
        if (Camera.Alive() is not { } camera) return;
        var bounds = Bounds;
        var size = painter.Canvas.TotalMatrix.MapRect(bounds).Size.ToSizeI();
        if (size.Width <= 0 || size.Height <= 0) return;
        picture?.Dispose();
        var view = CameraView.Of(camera, SKRectI.Create(size.Width, size.Height));
        picture = World.ModelRenderer.DrawPicture(view with { Clear = camera.Background ?? SKColors.Transparent }, World.ModelsFor(camera));
        if (picture != null) painter.Canvas.DrawImage(picture, bounds, new SKSamplingOptions(SKFilterMode.Linear), painter.Tinted(Tint));
    }

    protected override void Destroyed() => picture?.Dispose();
}
