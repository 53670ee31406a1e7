using System.Globalization;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>What the player did for the guild, and bought in its shop.</summary>
[Serializable]
public class GuildArchive
{
    public string guildID = "";

    /// <summary>When the player last asked the guild for power, in Unix seconds.</summary>
    public long lastAskForHelpTime;
    public long firstActiveTimestamp;
    public long shopEndTimeStamp; // of the shop period that the exchanges belong to
    public List<JoinMatchTimes> listJoinTime = [];

    /// <summary>What the player has gathered in each match.</summary>
    public List<MatchCollect> listMatchCollect = [];
    public List<GuildExchange> exchanges = [];

    /// <summary>The multipliers that were drawn for plays.</summary>
    public List<RandomMultple> randMultple = [];
    public GuildHarvest? harvest; // of a play that is over, until the guild has it
    public List<GuildHarvest> earlierHarvests = []; // of plays before, to which the guild hasn't answered yet
    public List<string> askedPackets = []; // red packets that were opened, without an answer yet
    public List<string> askedPower = []; // the same for full requests for power
    public long leftTime; // when the player last left a guild, in Unix seconds
    public string askedGuild = ""; // the name of a new guild, until the server has answered and the fee is paid
}

/// <summary>What one play of the guild match has gathered. The multiplier of the play is included.</summary>
[Serializable]
public class GuildHarvest
{
    /// <summary>The id of the match, as in the records below. A later match has a higher one.</summary>
    public int activeId;
    public int count;
    public long play; // when it began, by which the server knows a result that it has already
}

/// <summary>How often the player took part in a match on one of its days.</summary>
[Serializable]
public class JoinMatchTimes
{
    /// <summary>The day of the match, from 0.</summary>
    public int day;
    public int times;
    public int activeId;
}

[Serializable]
public class MatchCollect
{
    public int activeId;

    /// <summary>The theme of the match.</summary>
    public int type;
    public int count;
}

/// <summary>How often goods were bought in the current period.</summary>
[Serializable]
public class GuildExchange
{
    public GoodsBigType type;
    public MoneyType moneyType;
    public int id;
    public int buyCount;
}

/// <summary>By how much the yield of a play is multiplied.</summary>
[Serializable]
public class RandomMultple
{
    public int activeId;
    public int day;

    /// <summary>Which play of the day it belongs to.</summary>
    public int times;

    /// <summary>The multiplier as text, with a decimal point.</summary>
    public string multple = "";
}

/// <summary>
/// Saves what the guild's match and shop need to remember. They decide themselves when a day or a period ends, and clear their part then.
/// </summary>
public partial class GuildArchiveProxy : BaseFileDataProxy<GuildArchive>
{
    public const string PATH = "GameData//Guild//Guild.json";

    public GuildArchiveProxy() : base(PATH) => PlayerChange.Follow(Load);

    public GuildArchive Guild_Archive => data;

    public string GuildId => data.guildID;

    public void SaveLastAskHelpTime(long time)
    {
        data.lastAskForHelpTime = time;
        Save();
    }

    public void SaveShopEndTimeStamps(long times)
    {
        data.shopEndTimeStamp = times;
        Save();
    }

    /// <summary>Counts a play on a day of the match. A day below 0 means that no match runs, and clears all counts.</summary>
    public void SaveJoinTimeByDay(int dayIndex, int id)
    {
        var plays = data.listJoinTime;
        if (dayIndex < 0)
            plays.Clear();
        else
        {
            ClearUnUseJoinTimes(id);
            FindOrAdd(plays, play => play.day == dayIndex && play.activeId == id, () => new() { day = dayIndex, activeId = id }).times++;
        }

        Save();
    }

    public void ClearUnUseJoinTimes(int activeid) => data.listJoinTime.RemoveAll(play => play.activeId < activeid);

    public int GetDayActiveJoinTimes(int dayIndex, int id) =>
        data.listJoinTime.Find(play => play.day == dayIndex && play.activeId == id)?.times ?? 0;

    public void SetMatchCollect(int id, int type, int count)
    {
        FindOrAdd(data.listMatchCollect, match => match.activeId == id, () => new() { activeId = id, type = type }).count += count;
        Save();
    }

    /// <param name="type">Not compared: a match has one theme.</param>
    public int GetMatchCollect(int id, int type) => data.listMatchCollect.Find(match => match.activeId == id)?.count ?? 0;

    public void SetExchange(GoodsBigType type, int id, MoneyType moneyType)
    {
        FindOrAdd(data.exchanges, Sells(type, id, moneyType), () => new() { type = type, id = id, moneyType = moneyType }).buyCount++;
        Save();
    }

    public void ResetExchange()
    {
        data.exchanges.Clear();
        Save();
    }

    public int GetExchangeCount(GoodsBigType type, int id, MoneyType moneyType) =>
        data.exchanges.Find(Sells(type, id, moneyType))?.buyCount ?? 0;

    public void SetRandMultple(int day, int activeid, int times, float mul)
    {
        ClearUnUseRandData(activeid);
        FindOrAdd(data.randMultple, Plays(day, activeid, times), () => new() { activeId = activeid, day = day, times = times }).multple =
            mul.ToString(CultureInfo.InvariantCulture);
        Save();
    }

    public void SaveHarvest(GuildHarvest? harvest)
    {
        data.harvest = harvest;
        Save();
    }

    /// <summary>Makes room for the next play. What the last one has gathered stays until the guild has answered.</summary>
    public void PutHarvestAside()
    {
        if (data.harvest is not { } harvest)
            return;

        data.earlierHarvests.Add(harvest);
        SaveHarvest(null);
    }

    /// <summary>To be called with the guild's answer. Returns false for a second one, which gives nothing.</summary>
    public bool EndEarlierHarvest(GuildHarvest harvest)
    {
        if (!data.earlierHarvests.Remove(harvest))
            return false;

        Save();
        return true;
    }

    /// <summary>Writes a present down before the server is asked for it, as the answer may be lost.</summary>
    /// <param name="asked">One of the record's two lists.</param>
    public void NoteAsked(List<string> asked, string present)
    {
        if (asked.Contains(present))
            return;

        asked.Add(present);
        Save();
    }

    /// <summary>To be called with the answer. Returns false for a second one, which gives nothing.</summary>
    public bool EndAsked(List<string> asked, string present)
    {
        if (!asked.Remove(present))
            return false;

        Save();
        return true;
    }

    /// <param name="name">The new guild that the player asks for; empty when it is paid or refused.</param>
    public void SaveAskedGuild(string name)
    {
        if (data.askedGuild == name)
            return;

        data.askedGuild = name;
        Save();
    }

    public void SaveLeftTime(long time)
    {
        data.leftTime = time;
        Save();
    }

    public void ClearUnUseRandData(int activeid) => data.randMultple.RemoveAll(play => play.activeId < activeid);

    /// <summary>The multiplier drawn for a play; 0 when none was drawn.</summary>
    public float GetRandMutple(int day, int activeid, int times) =>
        float.TryParse(data.randMultple.Find(Plays(day, activeid, times))?.multple, CultureInfo.InvariantCulture, out float multiple)
            ? multiple
            : 0;

    private static Predicate<GuildExchange> Sells(GoodsBigType type, int id, MoneyType moneyType) =>
        exchange => exchange.type == type && exchange.id == id && exchange.moneyType == moneyType;

    private static Predicate<RandomMultple> Plays(int day, int activeid, int times) =>
        play => play.day == day && play.activeId == activeid && play.times == times;

    private static T FindOrAdd<T>(List<T> list, Predicate<T> match, Func<T> make) where T : class
    {
        if (list.Find(match) is { } known)
            return known;

        var added = make();
        list.Add(added);
        return added;
    }
}
