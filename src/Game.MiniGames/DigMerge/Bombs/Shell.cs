using MiniGames.Merge;

namespace DigMergeTntScene;

/// <summary>The pages of the digging game with bombs, which it shares with its sisters but for their names.</summary>
public sealed class DigMergeTntData : MergeData;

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
