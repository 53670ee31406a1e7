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

        /// <summary>The same in every run of the game, as the files outlive it.</summary>
        internal static string CacheNameOf(string address) =>
            address.Aggregate(0, (hash, character) => unchecked((hash * 31) + character)).ToString(CultureInfo.InvariantCulture);

        /// <summary>Without room on the disk the picture is only downloaded again.</summary>
        internal static void KeepPicture(string path, Texture picture) => Keep(path, picture.ToJpeg());

        /// <summary>Null where there is no such picture, or it can't be read.</summary>
        internal static Texture? ReadPicture(string path)
        {
            try
            {
                return Files.Read(path) is { } file ? Texture.Decode(file) : null;
            }
            catch (PlayerFilesException failure)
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
