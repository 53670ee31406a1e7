using QVFW;

namespace Dialog3D;

/// <summary>Flips the player's switch for music or for sounds.</summary>
public sealed class UpdateSoundCommand : BaseCommand
{
    public const string MusicSwitch = nameof(MusicSwitch);
    public const string SoundSwitch = nameof(SoundSwitch);

    public override void Execute(INotification notification)
    {
        var user = ProxyCollection.userProxy;
        if (notification.Type == MusicSwitch) user.UpdateMusicOn(!user.data!.playerSetting.musicOn);
        if (notification.Type == SoundSwitch) user.UpdateSoundOn(!user.data!.playerSetting.soundOn);
    }
}
