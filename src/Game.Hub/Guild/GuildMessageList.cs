namespace Dialog3D;

/// <summary>The messages of a chat by their numbers, without repeats. After a pause a line with the time stands between them.</summary>
internal sealed class GuildMessageList(List<GuildChatSimpleMsg> list)
{
    private const int Silence = 300;

    private readonly HashSet<int> numbers = [];
    private long preTime;

    public static GuildChatSimpleMsg TimeOf(GuildChatSimpleMsg message) =>
        new() { tipstype = GuildMessageKind.Time, times = message.times };

    public void Add(GuildChatSimpleMsg message)
    {
        if (message.xxid > 0 && !numbers.Add(message.xxid))
        {
            Log.Info("已包含相同 xxid 的消息，不予存储：" + message.xxid);
            return;
        }

        if (message.times > 0 && Math.Abs(message.times - preTime) >= Silence)
        {
            preTime = message.times;
            list.Add(TimeOf(message));
        }

        list.Add(message);
    }

    /// <summary>Replaces the message with the same id by its newer state. Returns false when there is none.</summary>
    public bool Replace(GuildChatSimpleMsg message)
    {
        int place = list.FindIndex(known => known.tipsid == message.tipsid);
        if (place >= 0)
            list[place] = message;

        return place >= 0;
    }

    public bool MoveToEnd(GuildChatSimpleMsg message)
    {
        int place = list.FindIndex(known => known.tipsid == message.tipsid);
        if (place < 0)
            return false;

        list.RemoveAt(place);
        list.Add(message);
        RemoveIdleTimes();
        return true;
    }

    public int RemoveAll(Predicate<GuildChatSimpleMsg> match)
    {
        int removed = list.RemoveAll(message =>
        {
            if (!match(message))
                return false;

            numbers.Remove(message.xxid);
            return true;
        });
        if (removed > 0)
            RemoveIdleTimes();

        return removed;
    }

    public void SortByTime()
    {
        var sorted = list.OrderBy(message => message.times).ToArray();
        list.Clear();
        list.AddRange(sorted);
    }

    public void Clear()
    {
        preTime = 0;
        numbers.Clear();
        list.Clear();
    }

    private static bool IsTime(GuildChatSimpleMsg message) => message.tipstype == GuildMessageKind.Time;

    /// <summary>Removes the times below which no message stands any more.</summary>
    private void RemoveIdleTimes()
    {
        for (int place = list.Count - 1; place >= 0; place--)
        {
            if (!IsTime(list[place]))
                continue;

            if (place == list.Count - 1 || IsTime(list[place + 1]))
                list.RemoveAt(place);
        }

        preTime = list.FindLast(IsTime)?.times ?? 0;
    }
}
