using System.Numerics;
using Engine;
using LevelScene;
using SkiaSharp;

namespace MatchBoard;

/// <summary>
/// Keeps the displays above the board up to date: the requirement panel, the tags, the steps, the score bar and its stars.
/// </summary>
internal sealed class BoardHud
{
    /// <summary>Counted into the last slot where no item is chosen: that makes the panel go.</summary>
    public const int StandInValue = 123;

    private const int Tags = 7, FewSteps = 5, TraitsOfItem = 2;
    private const string RivalScore = "ScorePannel/Left/Score/ScoreText";

    private static readonly string[] titleBGImg = ["Match/Label/drink", "Match/Label/food", "Match/Label/cat"];
    private static readonly SKColor alarm = 0xffe8453c;

    private readonly Match3 board;
    private readonly MatchNeed matchNeed;
    private readonly RequreTagMgr1 requre1;
    private readonly WorldText stepText;
    private readonly SKColor calm;
    private readonly SceneObject[] needListObj;
    private readonly SceneObject[] stars;

    /// <summary>The tag of each colour and of each of the level file's requirements; -1 for none.</summary>
    private readonly int[] need1UI = [-1, -1, -1, -1, -1, -1], need2UI = [-1, -1, -1, -1];

    private long shownScoreAt = -1;

    public BoardHud(Match3 board)
    {
        var needs = board.NeedUINode;
        this.board = board;
        Harvest = new HarvestSign(board);
        matchNeed = needs.GetBelow<MatchNeed>()!;
        requre1 = board.requre1;
        stepText = needs.Part("stepText").Get<WorldText>()!;
        needListObj = [.. Enumerable.Range(1, Tags).Select(tag => requre1.requre.Need($"{tag}"))];
        stars = [needs.Part("star1"), needs.Part("star2"), needs.Part("star3")];
        requre1.node = board;
        calm = stepText.Tint;
    }

    public HarvestSign Harvest { get; }

    public Vector3 StepPlace => stepText.Object.Position;

    /// <summary>Where points fly to in the world; null in a harvest, which keeps none.</summary>
    public Vector3? ScorePlace => HasTags ? board.NeedUINode.Part("progressPos").Position : DuelScorePlace;

    /// <summary>The last steps are red.</summary>
    public bool IsShortOfSteps => board.Step <= FewSteps;

    public Shortfall Shortfall => Mode == BoardMode.Duel
        ? new Shortfall(board.Rules)
        : new Shortfall(SweetsLeft.Sum(left => left.Count), ObstaclesLeft.Sum(left => left.Count));

    /// <summary>The pictures on the tags that are still open, with what is left to collect. Only levels have some.</summary>
    public (Picture? Picture, long Count)[] OpenTags => Mode != BoardMode.Level
        ? []
        : [.. SweetsLeft.Concat(ObstaclesLeft).Where(left => left.Count > 0)
            .Select(left => (needListObj[left.Tag].Need<Sprite>("img").Picture, left.Count))];

    private IEnumerable<(int Tag, long Count)> SweetsLeft =>
        need1UI.Index().Where(entry => entry.Item >= 0).Select(entry => (entry.Item, board.need[entry.Index]));

    private IEnumerable<(int Tag, long Count)> ObstaclesLeft =>
        need2UI.Index().Where(entry => entry.Item >= 0).Select(entry => (entry.Item, (long)board.need2count[entry.Index]));

    private BoardMode Mode => board.Rules.Setup.Mode;

    private bool HasTags => Mode is BoardMode.Level or BoardMode.Competition;

    /// <summary>The duel's screen shows the player's score.</summary>
    private Vector3? DuelScorePlace =>
        Mode == BoardMode.Duel && board.World.Find(RivalScore) is { } text && board.World.DrawOrder.CenterOnScreen(text) is { } point
            ? board.camera_main.ScreenToWorld(point)
            : null;

    public void SetUp(PlayGameData? data)
    {
        string?[] titles =
        [
            data?.requireType1Require1LabelString, data?.requireType1Require2LabelString, data?.requireType2Require1LabelString,
            data?.requireType2Require2LabelString, data?.requireType3Require1LabelString, data?.requireType3Require2LabelString,
        ];
        int tag = 0;
        foreach (var (colour, amount) in board.need.Index().Where(entry => entry.Item > 0))
        {
            if (colour % TraitsOfItem == 0)
                ShowNeed(colour, tag, Mode == BoardMode.Competition ? 0 : amount, titles);

            Label(need1UI[colour] = tag++, colour, Codes.typelist[colour], titles[colour] ?? "");
            needListObj[tag - 1].Need<Sprite>("标签").Source = titleBGImg[colour / TraitsOfItem];
        }

        foreach (var (goal, (code, count)) in board.Rules.Plan.Goals.Index().Take(Tags - tag))
        {
            Label(need2UI[goal] = tag, Codes.ShownAs(code), Codes.ShownAs(code), Codes.LabelOf(Codes.ShownAs(code)));
            requre1.WriteCount(tag++, count);
        }

        foreach (var unused in needListObj[tag..])
            unused.ActiveSelf = false;

        stepText.Text = $"{board.Step}";
        if (!HasTags)
            matchNeed.Object.ActiveSelf = requre1.Object.ActiveSelf = matchNeed.mask.ActiveSelf = false;
        if (Mode == BoardMode.Harvest)
            Harvest.Show();
    }

    /// <summary>A chosen item takes its place on the counter, and what it brings flies to its slot of the panel.</summary>
    public void Choose(int slot, string? dish, List<SelectOwneRequireInfo> labels)
    {
        var stand = board.FoodImg[slot];
        if (dish != null && board.World.Pictures.Find("Cooking/cookingimg/侧面/" + dish) is { } picture)
        {
            // A flat picture would look odd beside the visitor, so it only stands in for a dish that the stage doesn't show.
            stand.Need<Sprite>("img").Picture = picture;
            stand.Need("img").ActiveSelf = !board.levelcyc3d.Serve(slot, dish);
            stand.Need("img").ScaleTo(1, .3f).From(new Vector3(.5f)).Ease(Ease.OutBack);
        }

        Rate(slot, labels.Count > 0 ? labels[0].experience : 0, board.KDefaultNum);
        var trail = stand.MakeTrail(default);
        var number = stand.ToLocal(matchNeed.numUI[slot].Position);
        trail.MoveXTo(number.X, .3f).Ease(Ease.InSine);
        trail.MoveYTo(number.Y, .3f).Ease(Ease.OutSine).Then(() => trail.Need("lz/star").ActiveSelf = false);
    }

    public void Rate(int slot, long value, long easyCount)
    {
        if (HasTags)
            matchNeed.SetNum(slot, value, easyCount, board.GameMode);
    }

    public void Begin()
    {
        foreach (var (colour, tag) in need1UI.Index().Where(entry => entry.Item >= 0))
            requre1.WriteCount(tag, board.need[colour]);
        foreach (var (goal, tag) in need2UI.Index().Where(entry => entry.Item >= 0))
            requre1.WriteCount(tag, board.need2count[goal]);

        board.Object.Parent!.Need<WorldText>("LevelText").Text = $"{board.level}";
        ShowSteps(board.Step);

        // Nothing is asked for in a competition: the panel shows what a piece scores, and goes.
        if (Mode == BoardMode.Competition)
            Rate(2, board.Kvalue[4], board.KDefaultNum);
    }

    public void ShowSteps(int left)
    {
        stepText.Text = $"{left}";
        stepText.Tint = left <= FewSteps && !board.gameover ? alarm : calm;
        stepText.Object.PunchScale(new Vector3(left <= FewSteps ? .5f : .25f), .35f);
    }

    /// <summary>Once in a tick, when all its points are in: a blast scores for each of its pieces.</summary>
    public void ShowScore()
    {
        if (!HasTags || shownScoreAt == board.World.Time.Ticks)
            return;

        shownScoreAt = board.World.Time.Ticks;
        board.After(0, () =>
        {
            requre1.PlayProgress(board.Rules.Goals.Progress);
            foreach (var star in stars.Take(board.Rules.Goals.Stars).Where(star => !star.ActiveSelf))
            {
                star.ActiveSelf = true;
                star.LocalScale = Vector3.Zero;
                star.ScaleTo(1, .8f).After(.5f).Ease(Ease.OutElastic);
                board.View.Sounds.PlayAudio("Match_Star", .5f, most: 1);
            }
        });
    }

    /// <summary>A wanted piece sets out; returns where it flies to in the world, if anywhere.</summary>
    public Vector3? Collect(int colour, float seconds) =>
        Mode == BoardMode.Duel ? DuelScorePlace : Expect(need1UI[colour], seconds, board.need[colour]);

    public Vector3? CollectBean(float seconds)
    {
        if (Mode == BoardMode.Harvest)
            return Harvest.IconPlace;

        int goal = Array.LastIndexOf(board.need2type, Codes.BeanJar);
        return goal < 0 ? null : Expect(need2UI[goal], seconds, board.need2count[goal]);
    }

    public void ShowGoal(int goal)
    {
        int tag = need2UI[goal];
        int left = board.need2count[goal];
        if (tag < 0 || !HasTags)
            return;

        // Beans count when they arrive.
        bool isBean = board.need2type[goal] == Codes.BeanJar;
        if (!isBean)
            Expect(tag, .1f, left);
        if (left < 1)
            board.After(isBean ? 1.5f : .3f, () => TagEffects.MarkDone(needListObj[tag]));
    }

    /// <summary>The panel has a slot for each item. It counts the first trait, and names the second one, too.</summary>
    private void ShowNeed(int colour, int tag, long amount, string?[] titles)
    {
        int slot = colour / TraitsOfItem;
        matchNeed.TagOf[slot] = tag;
        matchNeed.SetNeed(slot, amount, board.kImg[Codes.typelist[colour]],
            string.Join('、', titles.Skip(colour).Take(TraitsOfItem).Where(title => !string.IsNullOrEmpty(title))));
    }

    private Vector3? Expect(int tag, float seconds, long left)
    {
        if (tag < 0 || !HasTags)
            return null;

        requre1.playadd(tag, (float)board.World.Time.Real + seconds, left);

        // The first moves can be made before the tags have come in from beside the screen.
        return (matchNeed.IconOf(tag) ?? needListObj[tag].Need("img")).Position;
    }

    private void Label(int tag, int counted, int code, string text)
    {
        requre1.typeid[tag] = counted;
        needListObj[tag].Need<Sprite>("img").Picture = board.World.Pictures.Find(PiecePictures.PathOf(code));
        needListObj[tag].Need<WorldText>("标签内容").Text = text;
    }
}
