using SkiaSharp;

namespace Engine;

/// <summary>What an off-screen camera has drawn, kept until it would see something else.</summary>
internal sealed class KeptPicture : IDisposable
{
    private SKImage? picture;
    private int drawnFor;
    private SKSizeI askedBefore;

    public void Draw(Visual at, Painter painter, Camera camera)
    {
        var bounds = at.Bounds;
        var size = painter.Canvas.TotalMatrix.MapRect(bounds).Size.ToSizeI();
        if (size.Width <= 0 || size.Height <= 0)
            return;

        size = SizeToDraw(size, painter.Rasters.MakesDrafts);
        var view = CameraView.Of(camera, SKRectI.Create(size.Width, size.Height)) with
        {
            Clear = camera.Background ?? SKColors.Transparent
        };
        var models = at.World.ModelsFor(camera);
        int now = Print(view, models);
        if (picture == null || now != drawnFor)
        {
            picture?.Dispose();
            picture = at.World.ModelRenderer.DrawPicture(view, models);
            drawnFor = now;
        }

        if (picture != null)
            painter.Canvas.DrawImage(picture, bounds, new SKSamplingOptions(SKFilterMode.Linear), painter.Tinted(at.Tint));
    }

    public void Dispose() => picture?.Dispose();

    /// <summary>
    /// The size in which the picture is drawn. Each new size takes new buffers, so a picture
    /// of about the right size serves while a dialog grows.
    /// </summary>
    private SKSizeI SizeToDraw(SKSizeI wanted, bool mayDraft)
    {
        bool isChanging = mayDraft && wanted != askedBefore;
        askedBefore = wanted;
        return isChanging && picture != null && wanted.Width <= 2 * picture.Width ? picture.Info.Size : wanted;
    }

    private static int Print(in CameraView view, ReadOnlySpan<ModelInstance> models)
    {
        var print = new HashCode();
        print.Add(view.View);
        print.Add(view.Projection);
        print.Add(view.Area);
        print.Add(view.Clear);

        foreach (var model in models)
        {
            print.Add(model);
            print.Add(model.Version);

            foreach (var material in model.Materials)
            {
                print.Add(material.Tint);
                print.Add(material.MainPicture);
                print.Add(material[Material.Percent]);
            }
        }

        return print.ToHashCode();
    }
}
