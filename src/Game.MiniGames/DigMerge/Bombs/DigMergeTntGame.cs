/*
 * Binds the bomb variant to the shared merging game. DigMergeTntGame names the scene, form, board
 * and audio, and the shell and each command pass their own instance of it to their base class. The
 * archive and data proxies give the shared storage its types and names.
 */
using MiniGames.Merge;

namespace DigMergeTntScene;

/// <summary>The merging game with bombs, as the game machine knows it.</summary>
public sealed class DigMergeTntGame : MergeGame<DigMergeTntData, DigMergeTntDataProxy, DigMergeTntArchiveProxy>
{
    public override string Id => "5";

    public override string SceneName => "DigitalMergeTntScene";

    public override Type Entry => typeof(StartGame);

    public override int RankType => 2;

    public override string RankTitle => "数字合成";

    public override string FormName => ProConst.UIForm.DigMergeTntUIForm;

    /// <summary>
    /// Looked up at each read and not kept, so the separate game objects hold no board of their
    /// own.
    /// </summary>
    public override IMergeBoard Board => DigitalMergeTntMain.Instance;

    public override MergeCompanion Companion => DigitalMergeMgr.Instance;

    public override IMergeAudio Audio => DigitalMergeAudioMgr.Instance;
}

public sealed class StartGame() : MergeShell<StartGameCommand, EndGameCommand, DigMergeTntFinishCommand>(new DigMergeTntGame());

public sealed class StartGameCommand() : MergeStartCommand(new DigMergeTntGame());

public sealed class EndGameCommand() : MergeEndCommand(new DigMergeTntGame());

/// <summary>
/// The text promises two bombs on the board, so it must change together with the count in Rescue.
/// </summary>
public sealed class DigMergeTntFinishCommand() : MergeFinishCommand(new DigMergeTntGame(), "盘面增加2个炸弹")
{
    protected override void Rescue() => DigitalMergeTntMain.Instance.AddRandomTnt(2);
}

[Serializable]
public sealed class DigMergeTntArchive : MergeArchive;

public sealed class DigMergeTntArchiveProxy() : MergeArchiveProxy<DigMergeTntArchive>(NAME, PATH)
{
    public new const string NAME = nameof(DigMergeTntArchiveProxy);
    public const string PATH = "GameData//DigMergeTntLevel//Level.json";

    public DigMergeTntArchive DigMergeTnt_Archive => Archive;
}

public sealed class DigMergeTntDataProxy() : MergeDataProxy(NAME, new DigMergeTntData())
{
    public new const string NAME = nameof(DigMergeTntDataProxy);

    /// <summary>
    /// The cast relies on Record being the DigMergeTntData given to the base constructor.
    /// </summary>
    public DigMergeTntData DigMergeTnt_Data => (DigMergeTntData)Record;
}

public sealed class DigitalMergeMgr : MergeCompanion<DigitalMergeMgr>
{
    /// <summary>
    /// BombRules takes an empty list to mean that no merge is left: IsOver then looks for a bomb,
    /// and TNTAddk draws other numbers.
    /// </summary>
    public static List<int> GetConnectTnt(int[] numbers) => HexGrid.SmallestGroup(numbers, BombRules.SmallestGroup);
}

public sealed class DigitalMergeAudioMgr() : MergeAudio<DigitalMergeAudioMgr>("DigitalMergeTntScene_");
