using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>What the settings screen shows.</summary>
public sealed class SettingOutput
{
    public float soundVolume = 1;
    public float musicVolume = 1;
    public string userId = "";
    public string nickname = "";
    public string headUrl = "";
    public string recordVersion = "";
    public int loginType;
    public int recordNumber;
    public bool musicOn;
    public bool soundOn;
}

/// <summary>Fills the settings screen. Its first opening of a day also resets the count of uploads.</summary>
public sealed class SettingCommand : BaseCommand
{
    private static UserProxy User => ProxyCollection.userProxy;

    public override void Execute(INotification notification)
    {
        var user = User.data;
        if (Time.IsNewDay(user.uploadRecordTimestamp))
        {
            user.uploadRecordTimestamp = Time.currentStamp;
            user.uploadRecordCount = 0;
            User.Save();
        }

        SendNotification(Define.Notify.Setting_Init, new SettingOutput
        {
            soundVolume = Gloabal.StartupCommand.Volume(user.playerSetting.soundVolume),
            musicVolume = Gloabal.StartupCommand.Volume(user.playerSetting.musicVolume),
            userId = user.userId,
            nickname = user.nickname,
            headUrl = user.headUrl,
            recordVersion = AppInfo.GetAppVersionName(),
            loginType = user.login_type,
            recordNumber = user.record_number,
            musicOn = user.playerSetting.musicOn,
            soundOn = user.playerSetting.soundOn,
        });
    }
}
