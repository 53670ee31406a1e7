using Engine;
using GameStore = KVX.ResourceManager.GameStore;

namespace Review;

/// <summary>Shows a player's head: one of the game's own, or a picture from the web.</summary>
public static class PlayerHead
{
    /// <param name="headUrl">An address on the web, one of the game's own heads such as "1,5", or nothing.</param>
    /// <param name="sex">Decides on the picture that stands for one from the web until it has come, or for none.</param>
    public static void ShowHead(this Image head, string headUrl, int sex)
    {
        AsyncImageDownload.Forget(head);
        bool isOnWeb = headUrl.Contains("://", StringComparison.Ordinal);
        head.Picture = isOnWeb || headUrl.Length == 0
            ? GameStore.LoadFriendSexHeadPicture(SexShown(sex))
            : Gloabal.Rule.LoadHeadSpriteById(headUrl);
        if (isOnWeb)
            AsyncImageDownload.SetAsyncImage(headUrl, head);
    }

    // 0 is a woman and 1 a man. Whoever hasn't chosen yet has -1, and is shown as a woman.
    public static int SexShown(int sex) => Math.Max(0, sex);
}
