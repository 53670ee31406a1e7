using Dialog3D;
using KVX;
using KVX.Rule;
using QVFW;

namespace Gloabal;

/// <summary>Changes the player's progress, stores it and notifies the screens.</summary>
public partial class PlayerDataArchiveProxy : BaseDataProxy
{
    /// <summary>The two slashes stay: the log of checksums knows the save by this text, and would call it damaged under another.</summary>
    public const string PATH = "GameData//PlayerData.json";

    public PlayerDataArchiveProxy() => m_serializePath = m_deserializePath = PATH;

    public PlayerDataArchive? Player_DataArchive => Data as PlayerDataArchive;

    private PlayerDataArchive Archive => Player_DataArchive ?? throw new InvalidOperationException("The player is not loaded yet");

    public void Load() => LoadData<PlayerDataArchive>();

    public void UpdatePlayerDataArchive(PlayerDataArchive archive)
    {
        Data = archive;
        SaveData();
    }

    public void UpdatePower(int power)
    {
        Archive.power = power;
        SaveData();
        SendNotification("UpdatePower", power, "UpdatePowerCount");
    }

    public void BuyPower(int buyCount)
    {
        Archive.power += buyCount;
        UpdateAddPowerTimes(KVX.Rule.Time.CountOfToday(Archive.addPowerTimes, Archive.addPowerTimesTimestamp) + 1);
        SendNotification("UpdatePower", Archive.power, "UpdatePowerCount4Buy");
    }

    public void UpdateAddPowerTimes(int times)
    {
        Archive.addPowerTimes = times;
        Archive.addPowerTimesTimestamp = KVX.Rule.Time.currentStamp; // the clock that the days are counted by
        SaveData();
    }

    /// <summary>Changes the record without saving it, as this happens every second. The next change that is saved takes it along.</summary>
    public void UpdatePowerTimestamp(string timestamp)
    {
        Archive.playLevelPowerTimestamp = timestamp;
        SendNotification("UpdatePower", timestamp, "UpdatePowerTimestamp");
    }

    /// <inheritdoc cref="UpdatePowerTimestamp"/>
    public void UpdatePowerTime(int seconds)
    {
        Archive.playLevelPowerTimeCount = seconds;
        SendNotification("UpdatePower", seconds, "UpdatePowerTime");
    }

    public void UpdateShopLevel(int level)
    {
        Archive.shopLevel = level;
        SaveData();
        SendNotification("PlayerData", level, "UpdateShopLevel");
    }

    public void UpdateShopScore(long score)
    {
        Archive.shopScore = score;
        UpdateShopScoreLevel(ProxyCollection.shopScoreRewardSourceDataProxy.GetLevel(score));
        SaveData();
        RefreshTreasureDot();
        SendNotification("Update_ShopInfo");
    }

    /// <summary>Makes the rewards of all grades up to this one known. They are also the card's while the player has it.</summary>
    private void UpdateShopScoreLevel(int grade)
    {
        Archive.shopScoreLevel = Math.Max(Archive.shopScoreLevel, grade);
        bool isVip = ProxyCollection.userProxy.isTreasureVip;
        for (int level = 1; level <= grade; level++)
            RewardOf(level).isWhileVip |= isVip;
    }

    public void GetVipReward(int level, bool isVip)
    {
        var reward = RewardOf(level);
        if (isVip)
            reward.vipHadGot = true;
        else
            reward.normalHadGot = true;

        SaveData();
        RefreshTreasureDot();
    }

    public void GetVipAllReward(bool isVip)
    {
        foreach (var reward in Archive.vipRewardStateArchive)
        {
            reward.normalHadGot = true;
            reward.vipHadGot |= isVip || reward.isWhileVip;
        }

        SaveData();
        RefreshTreasureDot();
    }

    /// <summary>With the treasure card, the grades reached before count too.</summary>
    public void UdpateShopScoreVipState(bool isVip)
    {
        var rewards = Archive.vipRewardStateArchive;
        if (isVip && rewards.Exists(reward => !reward.isWhileVip))
        {
            rewards.ForEach(reward => reward.isWhileVip = true);
            SaveData();
            RefreshTreasureDot();
        }
    }

    public bool HadRewardNotget() => Archive.vipRewardStateArchive.Exists(reward =>
        reward.level > 0 && (!reward.normalHadGot || (reward.isWhileVip && !reward.vipHadGot)));

    public void AddHistoryMoney(long amount)
    {
        Archive.historyMoney = long.CreateSaturating((Int128)Archive.historyMoney + amount);
        SaveData();
    }

    public void UpdateShopUnlockProgress(int progress)
    {
        Archive.shopUnlockProgress = progress;
        SaveData();
        SendNotification("PlayerData", progress, "UpdateShopUnlockProgress");
    }

    public void UpdateLevelBeforeMoves(int level)
    {
        Archive.levelBeforeMoves = level;
        SaveData();
    }

    public void RememberStories()
    {
        Archive.knowsStories = true;
        SaveData();
    }

    public void UpdateLateGifts(List<BigRewardOutput> gifts)
    {
        Archive.lateGifts = gifts;
        SaveData();
    }

    public void UpdateAppRateCloseCount(int count)
    {
        Archive.appRateCloseCount = count;
        SaveData();
    }

    private static void RefreshTreasureDot() => Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Treasure);

    private VipRewardStateArchive RewardOf(int level)
    {
        var rewards = Archive.vipRewardStateArchive;
        var reward = rewards.Find(known => known.level == level);
        if (reward == null)
            rewards.Add(reward = new VipRewardStateArchive { level = level });

        return reward;
    }
}
