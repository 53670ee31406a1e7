using System.Runtime.CompilerServices;
using Engine;
using KVX;

/// <summary>
/// Puts pictures from the web, as the heads of players, on images. Each is downloaded once and kept in the player's folder.
/// </summary>
public static class AsyncImageDownload
{
    private const string Folder = "ImageCache/";
    private const int Largest = 4 << 20;

    /// <summary>Then all are dropped, or those of people who are gone would stay for good. The others are downloaded again.</summary>
    private const int MostKept = 200;

    private static readonly ConditionalWeakTable<Image, string> wanted = [];

    /// <summary>The folder of the kept pictures.</summary>
    public static string path => FileUtil.GetFullPath(Folder);

    public static void SetAsyncImage(string address, Image target)
    {
        wanted.AddOrUpdate(target, address);
        string file = Folder + Function.Vantor.CacheNameOf(address);
        if (Function.Vantor.ReadPicture(file) is { } known)
        {
            Show(known, address, target);
            return;
        }

        new NetRequest(HttpMethod.Get, address, response =>
        {
            if (response is not { IsSuccess: true, Data.Length: <= Largest } || Texture.Decode(response.Data) is not { } loaded)
                return;

            Show(loaded, address, target);
            var files = World.Current.Platform.Files;
            if (files.List(Folder).Count >= MostKept)
                files.TidyUp(Folder);

            Function.Vantor.KeepPicture(file, loaded);
        }).Send();
    }

    /// <summary>The image shows something else now; a picture that is still on its way stays away.</summary>
    public static void Forget(Image target) => wanted.Remove(target);

    private static void Show(Texture picture, string address, Image target)
    {
        // The row of a list may belong to somebody else by now.
        if (!target.IsDestroyed && wanted.TryGetValue(target, out string? last) && last == address)
            target.Picture = picture.Picture;
    }
}
