using Dialog3D;

namespace RareviZudiriMatchScene;

/// <summary>Shows designs to the player's guild, each once.</summary>
internal static class DesignShare
{
    private const int IsShared = 1;

    private static GuildProxy Guild => Facade.GetInstance().InstanceProxy<GuildProxy>();

    /// <summary>Asks whether a design can still be shared: only members of a guild can.</summary>
    public static void Offer(string? picture, Action show)
    {
        if (Guild.GetShareState(picture ?? ""))
            return;

        Guild.FindMyGuild(guild =>
        {
            if (guild > 0)
                show();
        }, needwait: false);
    }

    /// <param name="refused">Called when the guild didn't get it.</param>
    public static void Share(string? picture, string? theme, Action refused)
    {
        if (!string.IsNullOrEmpty(picture))
            Guild.SaveShareState(picture);

        Send(picture ?? "", theme ?? "", result =>
        {
            if (result == IsShared)
                return;

            Guild.RemoveFromShareState(picture ?? "");
            refused();
        });
    }

    public static void Send(string picture, string theme, Action<int> result)
    {
        Engine.Log.Info("分享：" + theme);
        Facade.GetInstance().SendDisposableCommand<SendPcitureCommand>(new DesiginInfos
        {
            url = picture,
            msg = theme,
            shareResult = told =>
            {
                Engine.Log.Info($"分享状态：{told}");
                result(told);
            },
        });
    }
}
