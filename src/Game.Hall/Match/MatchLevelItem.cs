/*
 * Shows one level through a set of faces that Show switches on or off by the level's id, score and
 * place and the match's status. MatchDialog calls Show repeatedly, and a click uses the number and
 * isBetweenRounds kept from the last call. An open level reports its number to Entered; a locked
 * one explains itself in a tip.
 */
using ClientDefine;
using Engine;

namespace Review;

/// <summary>One of the five levels on the match's screen, with the player's place in it.</summary>
public sealed class MatchLevelItem : Component
{
    private int number;
    private bool isBetweenRounds;

    internal Action<int>? Entered { get; set; }

    public void Show(Store.MatchLevelInfo level, MatchStatus status, string caption)
    {
        number = level.id;
        isBetweenRounds = status == MatchStatus.FreeTime;
        bool isOpen = status != MatchStatus.FreeTime && level.id != 0;
        bool isStopped = status == MatchStatus.EndCache;
        bool hasScore = isOpen && level.highestScore > 0;
        Face("Level/Unlock", isOpen && !isStopped, caption);
        Face("Level/Locked", !isOpen && !isStopped);
        // In EndCache, a level with id 2, score 40 and place 3 shows just this face, reading "排名"
        // and 3. Without a score, Locked_stop appears instead.
        Face("Level/Unlock_stop", hasScore && isStopped, level.rankPosition > 0 ? $"排名\n{level.rankPosition}" : caption);
        Face("Level/Locked_stop", !hasScore && isStopped);
        Face("Line", hasScore && !isStopped && level.rankPosition > 0, $"{level.rankPosition}");
    }

    protected override void Created()
    {
        Object.Need<Button>("Level/Unlock").AddClickMethod(() => Entered?.Invoke(number));
        Object.Need<Button>("Level/Locked").AddClickMethod(TellWhyLocked);
    }

    private void TellWhyLocked()
    {
        string reason = isBetweenRounds ? "比赛还没有开始，看看上面的倒计时吧" : "先通过前一关，这一关就会开放";
        ToastAnimTool2.ShowTip(Object.GetAbove<MatchDialog>()!.Object, reason, useDarkBg: true);
    }

    private void Face(string path, bool isShown, string? text = null)
    {
        var face = Object.Need(path);
        face.ActiveSelf = isShown;
        // Faces without a text of their own pass null and keep what the prefab holds.
        if (text != null)
            face.Write("Text", text);
    }
}
