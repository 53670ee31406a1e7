using Engine;

namespace Davo3VScene;

/// <summary>Shows the photos that the kitchens take.</summary>
public static class DishPhoto
{
    /// <summary>
    /// Shows the photo of a dish, or a drawing when there is none: photos aren't part of the save, and stay on the device that took them.
    /// </summary>
    public static void ShowPhoto(this Image image, string path, Picture? drawing)
    {
        var files = image.World.Platform.Files;
        var workers = image.World.Platform.Workers;
        image.Picture = drawing;
        workers.Run(() =>
        {
            if (files.Read(path) is { } bytes && Texture.Decode(bytes) is { } photo)
                workers.MainThread.Post(() => image.Alive()?.Picture = photo.Picture);
        });
    }
}
