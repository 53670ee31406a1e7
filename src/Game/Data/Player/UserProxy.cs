using System.Globalization;
using KVX;
using KVX.Rule;
using Modules;
using QVFW;

namespace Gloabal;

/// <summary>The player's account, with the cards that they have bought.</summary>
public class UserProxy() : FileDataProxy<UserData>(FILE_PATH)
{
    public const string FILE_PATH = "data/user3D.json";

    /// <summary>Kept as it is, though a new card is shown with 30 days: the hall counts by the same number.</summary>
    private const int MonthCardDays = 29;

    private static IHub Hub => IHub.Instance;
    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;

    public bool isVip => User.ownedVipCard_life || (User.ownedVipCard_month && GetRemainVipDays(VipCardType.month) > 0);

    /// <summary>How the server and other players are told of it. Only the game itself knows whether its player is a VIP by now.</summary>
    public string VipMark => isVip ? "1" : "0";

    public bool isAdVip => User.ownedVipCard_ad;

    public bool isTreasureVip => User.ownedVipCard_treasure;

    public bool isAdornVip => User.ownedVipCard_adorn;

    public bool isCoinFundVip => User.ownedVipCard_coinFund;

    /// <summary>Splits the players into two groups that see different buttons.</summary>
    public bool isOddUser => Cell.Number(User.userId) % 2 == 1;

    private UserData User => data ?? throw new InvalidOperationException("The user is not loaded yet");

    /// <summary>The days that a card still runs. Only the month card runs out.</summary>
    public int GetRemainVipDays(VipCardType type)
    {
        if (type != VipCardType.month || !long.TryParse(User.vipCardBeginTime_month, CultureInfo.InvariantCulture, out long begin))
            return 0;

        return MonthCardDays - (TimeUtil.GetTime(Time.current) - TimeUtil.GetTime(begin)).Days;
    }

    public void SetVipCardType(VipCardType type, bool autosave)
    {
        string now = Time.currentStamp;
        switch (type)
        {
            case VipCardType.month:
                User.ownedVipCard_month = true;
                User.vipCardBeginTime_month = now;
                Hub.SendRedPacket("1");
                break;
            case VipCardType.life:
                User.ownedVipCard_life = true;
                User.vipCardBeginTime_life = now;
                Hub.SendRedPacket("2");
                break;
            case VipCardType.ad:
                User.ownedVipCard_ad = true;
                User.vipCardBeginTime_ad = now;
                break;
            case VipCardType.Treasure:
                User.ownedVipCard_treasure = true;
                User.vipCardBeginTime_treasure = now;
                Player.UdpateShopScoreVipState(true);
                break;
            case VipCardType.Adorn:
                User.ownedVipCard_adorn = true;
                User.vipCardBeginTime_adorn = now;
                break;
            case VipCardType.CoinFund:
                User.ownedVipCard_coinFund = true;
                User.vipCardBeginTime_coinFund = now;
                break;
        }

        SaveIf(autosave);
        SendNotification("VipUpdate");
    }

    public bool HasSpecialCard(SpecialCardType type) => CardOf(type).isOwned;

    public void SetSpecialCard(SpecialCardType type, bool autosave)
    {
        var card = CardOf(type);
        card.isOwned = true;
        card.beginTime = Time.current;
        SaveIf(autosave);
        SendNotification("VipUpdate");
    }

    public void UpdateMusicVolume(float volume)
    {
        User.playerSetting.musicVolume = volume.ToString(CultureInfo.InvariantCulture);
        Save();
        AudioMgr.GetInstance().MusicVolume = volume;
        Tell("UpdateMusicVolume", AudioMgr.ModifyMusicVolume, volume);
    }

    public void UpdateSoundVolume(float volume)
    {
        User.playerSetting.soundVolume = volume.ToString(CultureInfo.InvariantCulture);
        Save();
        AudioMgr.GetInstance().SoundVolume = volume;
        Tell("UpdateSoundVolume", AudioMgr.ModifySoundVolume, volume);
    }

    public void UpdateMusicOn(bool isOn)
    {
        User.playerSetting.musicOn = isOn;
        Save();
        AudioMgr.GetInstance().MusicOn = isOn;
        Tell("UpdateMusicOn", AudioMgr.ModifyMusicOnOff, isOn);
    }

    public void UpdateSoundOn(bool isOn)
    {
        User.playerSetting.soundOn = isOn;
        Save();
        AudioMgr.GetInstance().SoundOn = isOn;
        Tell("UpdateSoundOn", AudioMgr.ModifySoundOnOff, isOn);
    }

    private void Tell(string type, string message, object value)
    {
        SendNotification("PlayerData", value, type);
        QVFW.MessageCenter.SendMessage(AudioMgr.ModifyAudio, new KeyValuesUpdate(message, value));
    }

    private SpecialCardData CardOf(SpecialCardType type)
    {
        var card = User.specialCardList.Find(known => known.type == type);
        if (card == null)
        {
            User.specialCardList.Add(card = new SpecialCardData { type = type });
            Save();
        }

        return card;
    }
}
