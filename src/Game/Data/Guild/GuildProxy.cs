using QVFW;

namespace Dialog3D;

/// <summary>The way into the guild: its room for members, the list of guilds for all others.</summary>
public sealed class OpenGuildCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(OpenGuildCommand), DebugLevel.Info, GetType());
        Facade.InstanceProxy<GuildProxy>().FindMyGuild(
            guild => SendInstanceCommand<ShowDialogCommand>(guild < 1 ? Define.UIName.GuildListUI : Define.UIName.GuildChatRoom), needwait: true);
    }
}

/// <summary>What the server knows of the player's guild.</summary>
public class GuildProxy : BaseProxy
{
    /// <summary>Below 1 for a player without a guild.</summary>
    public string guildID { get; private set; } = "0";

    /// <param name="data">Told the guild's number; 0 also when the server can't be asked.</param>
    public void FindMyGuild(Action<int>? data, bool needwait)
    {
        if (!ResqusetTool.CanAsk)
        {
            data?.Invoke(0);
            return;
        }
        HttpManager.Instance.Request_SelectGuild<GuildResponse>(new SelectGuildRequest { uid = ProxyCollection.userProxy.data!.userId }, reply =>
        {
            int guild = reply?.STE ?? 0;
            guildID = $"{guild}";
            data?.Invoke(guild);
        }, error =>
        {
            data?.Invoke(0);
            TellError(error, needwait ? ResqusetTool.UnsteadyWindow.Failure : ResqusetTool.UnsteadyWindow.Tip);
        }, needwait);
    }

    internal static void TellError(NetErrorCode error, ResqusetTool.UnsteadyWindow window)
    {
        if (error == NetErrorCode.Unsteady) ResqusetTool.PopupUnsteadyMessage(window);
        else Engine.Log.Error("服务器内部错误" + error);
    }
}

[Serializable]
public class SelectGuildRequest
{
    public string uid = "";
}

[Serializable]
public class GuildResponse
{
    public int STE;
}
