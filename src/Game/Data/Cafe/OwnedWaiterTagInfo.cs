/*
 * Pairs one tag with the percentage that CheckData reads from the waiter's level.
 */
using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedWaiterTagInfo : BaseData
{
    public int tagId; // a WaiterTag
    public int addPercent;
}
