using System.Collections;
using Engine;

namespace KVX;

public static partial class Function
{
    public static partial class Vantor
    {
        /// <summary>Downloads a picture and keeps it in a folder of the player. A limit of 0 leaves that side as it is.</summary>
        [PublicAPI]
        public static IEnumerator LoadHttpSprite(
            string? url, string? localCachePath, CallLoadLocalSprite callback, int limitWidth = 0, int limitHeight = 0)
        {
            if (string.IsNullOrEmpty(url) || string.IsNullOrEmpty(localCachePath))
            {
                callback(null);
                yield break;
            }

            string path = CachePathOf(localCachePath, url);
            Log.Info("downloading new image:" + path);
            var request = new NetRequest(HttpMethod.Get, url).Send();
            while (!request.IsOver)
                yield return null;

            if (ReadPicture(request) is not { } loaded)
            {
                callback(null);
                yield break;
            }

            Log.Info("save downloaded image");

            if (limitWidth > 0 || limitHeight > 0)
                loaded = ScaleTexture(loaded, limitWidth > 0 ? limitWidth : loaded.Width, limitHeight > 0 ? limitHeight : loaded.Height);

            KeepPicture(path, loaded);
            Log.Info("Create Local Sprite");
            callback(_CreateLocalSprite(loaded));
        }

        /// <summary>Downloads a picture's file as it is, and then loads the file.</summary>
        [PublicAPI]
        public static IEnumerator LoadHttpSprite_ForAndroid(string? url, string? localCachePath, CallLoadLocalSprite callback)
        {
            if (string.IsNullOrEmpty(url) || string.IsNullOrEmpty(localCachePath))
            {
                callback(null);
                yield break;
            }

            string path = CachePathOf(localCachePath, url);
            Log.Info("downloading url:" + url);
            Log.Info("downloading image:" + path);
            yield return CoroutineConst.waitForEndOfFrame;

            var request = new NetRequest(HttpMethod.Get, url).Send();
            while (!request.IsOver)
                yield return CoroutineConst.waitForEndOfFrame;

            // A file that is no picture would lie in its place for ever.
            byte[] file = ReadPicture(request) == null ? [] : request.Response!.Data;
            Log.Info($"download {file.Length} bytes");

            if (file.Length == 0 || !Keep(path, file))
            {
                Log.Error("download error");
                callback(null);
                yield break;
            }

            yield return VantorFunction.Instance.Run(LoadLocalSprite(path, callback));
        }

        /// <summary>A picture's whole area, with its middle on the owner's place.</summary>
        [PublicAPI]
        public static Picture _CreateLocalSprite(Texture picture) => picture.Picture;

        [PublicAPI]
        public static Texture ScaleTexture(Texture source, int targetWidth, int targetHeight) => source.Resize(targetWidth, targetHeight);

        [PublicAPI]
        private static string CachePathOf(string folder, string address) => $"{folder.TrimEnd('/')}/{CacheNameOf(address)}";
    }
}
