using Engine;

namespace Davo3VScene;

/// <summary>Shows the photos that the kitchens take.</summary>
public static class DishPhoto
{
    /// <summary>Photos stay on the machine that took them, so a restored save shows the drawing instead.</summary>
    public static void ShowPhoto(this Image image, string path, Picture? drawing)
    {
        var (files, workers) = (image.World.Platform.Files, image.World.Platform.Workers);
        image.Picture = drawing;
        workers.Run(() =>
        {
            if (files.Read(path) is { } bytes && Texture.Decode(bytes) is { } photo)
            {
                workers.MainThread.Post(() => image.Alive()?.Picture = photo.Picture);
            }
        });
    }
}
