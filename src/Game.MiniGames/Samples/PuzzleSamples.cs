using DigMergeScene;
using DigMergeTntScene;
using QVFW;

namespace Gallery;

/// <summary>Moments of the digit merges that take long to reach by playing. Each is called while its game is open.</summary>
public static class PuzzleSamples
{
    public static void Bombs(int count) => DigitalMergeTntMain.Instance.AddRandomTnt(count);

    /// <summary>Leaves the plain game two hearts.</summary>
    public static void FewHearts() => DigitalMergeMain.Instance.Rules.EditHP(2 - DigitalMergeMain.Instance.Rules.Hp);

    public static void OlderFinish()
    {
        var game = (MiniGames.Merge.MergeGame)SmallGameMgr.Instance.Game!;
        UIManager.GetInstance().ShowUIForms(game.FormName.Replace("UIForm", "FinishUIForm"));
        game.Run.ShowFinish();
    }
}
