using MiniGames.Merge;

namespace DigMergeScene;

public sealed class DigMergeData : MergeData;

public sealed class DigMergeFinishUIForm : MergeFinishForm
{
    protected override IMediator NewMediator() => new DigMergeFinishUIFormMediator(this);
}

public sealed class DigMergeFinishUIFormMediator(DigMergeFinishUIForm form) : MergeFinishFormMediator(form, new DigMergeGame());

public sealed class ScoreChange : RollingScore<ScoreChange>;

public sealed class AlignText : IconBesideText;
