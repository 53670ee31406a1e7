/*
 * Keeps a count for each box id and saves after each change. PlayerChange is given Load to call.
 */
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>How many boxes of each kind were bought.</summary>
public class LimitGiftBoxDataProxy : BaseFileDataProxy<LimitGiftBoxData>
{
    public LimitGiftBoxDataProxy() : base("data/limitGiftBox.json") => PlayerChange.Follow(Load);

    public void AddLimitGiftBoxData(string boxId)
    {
        var box = data.list.Find(known => known.boxId == boxId);
        if (box == null)
            data.list.Add(box = new LimitGiftBoxInfo { boxId = boxId });

        // A new entry starts at 0, so the first purchase makes it 1 and the next 2.
        box.count++;
        Save();
    }

    public void ResetLimitGiftBoxData()
    {
        data.list.Clear();
        Save();
    }
}
