using MiniGames.Merge;

namespace DigMergeScene;

/// <summary>The merging game without bombs, as the game machine knows it.</summary>
public sealed class DigMergeGame : MergeGame<DigMergeData, DigMergeDataProxy, DigMergeArchiveProxy>
{
    public override string Id => "2";

    public override string SceneName => "DigitalMergeScene";

    public override Type Entry => typeof(StartGame);

    public override int RankType => 1;

    public override string RankTitle => "幸运+1";

    public override string FormName => ProConst.UIForm.DigMergeUIForm;

    public override IMergeBoard Board => DigitalMergeMain.Instance;

    public override MergeCompanion Companion => DigitalMergeMgr.Instance;

    public override IMergeAudio Audio => DigitalMergeAudioMgr.Instance;
}

public sealed class StartGame() : MergeShell<StartGameCommand, EndGameCommand, DigMergeFinishCommand>(new DigMergeGame());

public sealed class StartGameCommand() : MergeStartCommand(new DigMergeGame());

public sealed class EndGameCommand() : MergeEndCommand(new DigMergeGame());

public sealed class DigMergeFinishCommand() : MergeFinishCommand(new DigMergeGame(), "恢复满生命")
{
    protected override void Rescue() => DigitalMergeMain.Instance.AddHealth();
}

[Serializable]
public sealed class DigMergeArchive : MergeArchive;

public sealed class DigMergeArchiveProxy() : MergeArchiveProxy<DigMergeArchive>(NAME, PATH)
{
    public new const string NAME = nameof(DigMergeArchiveProxy);
    public const string PATH = "GameData//DigMergeLevel//Level.json";

    public DigMergeArchive DigMerge_Archive => Archive;
}

public sealed class DigitalMergeMgr : MergeCompanion<DigitalMergeMgr>;

public sealed class DigitalMergeAudioMgr() : MergeAudio<DigitalMergeAudioMgr>("DigitalMergeScene_");
