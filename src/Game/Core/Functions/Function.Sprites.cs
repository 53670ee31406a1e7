using System.Collections;
using System.Globalization;
using Engine;

namespace KVX;

/// <summary>Pictures by name, by file and by address.</summary>
public static partial class Function
{
    /// <summary>Pictures from the content, the player's files and the web. The routines hand over null when there is none.</summary>
    public static partial class Vantor
    {
        private const int LargestDownload = 4 << 20;

        public delegate void CallLoadLocalSprite(Picture? sprite);

        private static PlayerFiles Files => World.Current.Platform.Files;

        public static Picture? LoadSprite(string pSpriteName) => World.Current.Pictures.Find(pSpriteName);

        public static IEnumerator LoadLocalSprite(string? localPath, CallLoadLocalSprite callback)
        {
            callback(string.IsNullOrEmpty(localPath) ? null : ReadPicture(localPath)?.Picture);
            yield break;
        }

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

        /// <summary>The same in every run of the game, as the files outlive it.</summary>
        internal static string CacheNameOf(string address) =>
            address.Aggregate(0, (hash, character) => unchecked((hash * 31) + character)).ToString(CultureInfo.InvariantCulture);

        /// <summary>Without room on the disk the picture is only downloaded again.</summary>
        internal static void KeepPicture(string path, Texture picture) => Keep(path, picture.ToJpeg());

        [PublicAPI]
        private static string CachePathOf(string folder, string address) => $"{folder.TrimEnd('/')}/{CacheNameOf(address)}";

        private static Texture? ReadPicture(string path)
        {
            try
            {
                return Files.Read(path) is { } file ? Texture.Decode(file) : null;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Warn($"The picture {path} can't be read: {failure.Message}");
                return null;
            }
        }

        private static Texture? ReadPicture(NetRequest request) =>
            request.Response is { IsSuccess: true, Data.Length: <= LargestDownload } answer ? Texture.Decode(answer.Data) : null;

        private static bool Keep(string path, byte[] file)
        {
            try
            {
                Files.WriteSoon(path, file);
                return true;
            }
            catch (PlayerFilesException failure)
            {
                Log.Warn($"A picture isn't kept. {failure.Message}");
                return false;
            }
        }
    }
}
