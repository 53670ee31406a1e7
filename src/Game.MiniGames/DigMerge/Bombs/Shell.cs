using MiniGames.Merge;
using QVFW;

namespace DigMergeTntScene;

public sealed class DigMergeTntGame : MergeGame<DigMergeTntData, DigMergeTntDataProxy, DigMergeTntArchiveProxy>
{
    public override string Id => "5";

    public override string SceneName => "DigitalMergeTntScene";

    public override Type Entry => typeof(StartGame);

    public override int RankType => 2;

    public override string RankTitle => "数字合成";

    public override string FormName => ProConst.UIForm.DigMergeTntUIForm;

    public override IMergeBoard Board => DigitalMergeTntMain.Instance;

    public override MergeCompanion Companion => DigitalMergeMgr.Instance;

    public override IMergeAudio Audio => DigitalMergeAudioMgr.Instance;
}

public static class ProConst
{
    public static class UIForm
    {
        public const string DigMergeTntUIForm = nameof(DigMergeTntUIForm);
        public const string DigMergeTntFinishUIForm = nameof(DigMergeTntFinishUIForm);
    }

    public static class ConstValue;

    public static class SpriteForm;

    public static class MessageType;

    public static class MessageName;

    public sealed class Notify : MergeNotify;

    public sealed class NotifyType : MergeNotifyType;
}

public sealed class StartGame() : MergeShell<StartGameCommand, EndGameCommand, DigMergeTntFinishCommand>(new DigMergeTntGame());

public sealed class StartGameCommand() : MergeStartCommand(new DigMergeTntGame());

public sealed class EndGameCommand() : MergeEndCommand(new DigMergeTntGame());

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

public sealed class DigMergeTntData : MergeData;

public sealed class DigMergeTntDataProxy() : MergeDataProxy(NAME, new DigMergeTntData())
{
    public new const string NAME = nameof(DigMergeTntDataProxy);

    public DigMergeTntData DigMergeTnt_Data => (DigMergeTntData)Record;
}

public sealed class DigitalMergeMgr : MergeCompanion<DigitalMergeMgr>
{
    public static List<int> GetConnectTnt(int[] numbers) => HexGrid.SmallestGroup(numbers, BombRules.SmallestGroup);
}

public sealed class DigitalMergeAudioMgr() : MergeAudio<DigitalMergeAudioMgr>("DigitalMergeTntScene_");

public sealed class DigMergeTntUIForm() : MergeForm(new DigMergeTntGame())
{
    protected override IMediator NewMediator() => new DigMergeTntUIFormMediator(this);
}

public sealed class DigMergeTntUIFormMediator(DigMergeTntUIForm form) : MergeFormMediator(form, "暂停中......");

public sealed class DigMergeTntFinishUIForm : MergeFinishForm
{
    protected override IMediator NewMediator() => new DigMergeTntFinishUIFormMediator(this);
}

public sealed class DigMergeTntFinishUIFormMediator(DigMergeTntFinishUIForm form) : MergeFinishFormMediator(form, new DigMergeTntGame());

public sealed class ScoreChange : RollingScore<ScoreChange>;

public sealed class AlignText : IconBesideText;
