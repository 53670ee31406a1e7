using QVFW;

namespace Dialog3D;

/// <summary>
/// Loads what the members of a guild have gathered. The body names guild and team, "5,1"; without one it is the player's own guild, and
/// nothing opens.
/// </summary>
public sealed class OpenGuildPlayerDevoteCmd : BaseCommand
{
    private GuildMatchProxy _matchProxy => Facade.InstanceProxy<GuildMatchProxy>();

    public override void Execute(INotification notification)
    {
        if (notification.Body is string guild)
        {
            string[] parts = guild.Split(',');
            _matchProxy.GetPlayerDevote(parts[0], parts.ElementAtOrDefault(1) ?? "", result =>
            {
                if (result > 0 && !UIManager.GetInstance().HasUI(Define.UIName.GuildDevoteUIForm))
                    SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildDevoteUIForm,
                        _matchProxy.GuildMatch_Data.rankPlayerResponse?.STE ?? []);
            });
            return;
        }

        string own = Facade.InstanceProxy<GuildProxy>().guildID;
        _matchProxy.GetPlayerDevote(own, $"{_matchProxy.GuildMatch_Data.upLoadResponse?.STE}", result =>
            SendNotification(result > 0 ? Define.Notify.Guild_ActiveFinish : GuildActiveMediator.LoadFailed));
    }
}
