using MiniGames.Merge;

namespace DigMergeScene;

public sealed class DigMergeDataProxy() : MergeDataProxy(NAME, new DigMergeData())
{
    public new const string NAME = nameof(DigMergeDataProxy);

    public DigMergeData DigMerge_Data => (DigMergeData)Record;

    public void UpdateHp(int hp) => Notify(Record.hp = hp, ProConst.NotifyType.COMMAND_UpdateHp);

    public void ResetHp() => Notify(Record.hp = PlusOneRules.FullHp, ProConst.NotifyType.COMMAND_ResetHp);
}
