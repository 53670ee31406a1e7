using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;
using static VisitorGameStateEnum;

/// <summary>The data of a visitor in the bar.</summary>
public sealed class VisitorInfomation
{
    /// <summary>The place in the day, from 0 on.</summary>
    public int index;
    public string food = ""; // a digit for each material; empty or "0" when none is wanted

    /// <summary>The level that each material must have.</summary>
    public int level;
    public int score = -1; // only matches have one
    public VisitorGameStateEnum state = Unknow;
}

/// <summary>A visitor's data, and the frame that shows them.</summary>
public sealed class VisitorInfoObject
{
    public required VisitorInfomation visitorinfo;
    public SceneObject? infoObj;
}

/// <summary>The day's visitors in a row: those who were served, the one at the board, the next one with their wish, and the rest.</summary>
public sealed class VisitorInfomationWidget : Component, INeedsRect
{
    private readonly List<VisitorInfoObject> infos = [];

    public Template Frame_HeadPrefab { get; set; } = null!;

    public Template Frame_CenterPrefab { get; set; } = null!;

    public Template Frame_CenterReadyPrefab { get; set; } = null!;

    public Template Frame_EndPrefab { get; set; } = null!;

    public Template Frame_EndReadyPrefab { get; set; } = null!;

    public Template State_DoingPrefab { get; set; } = null!;

    public Template State_FinishPrefab { get; set; } = null!;

    public Template State_ReadyPrefab { get; set; } = null!;

    public Template State_UnknowPrefab { get; set; } = null!;

    public Template State_FailedPrefab { get; set; } = null!;

    /// <summary>Shows a list of visitors. The bar changes the state of the given records, and makes no copies.</summary>
    public void InitVisitorInfomationBar(List<VisitorInfomation>? visitorInfomations)
    {
        if (visitorInfomations == null)
            return;

        infos.ForEach(info => info.infoObj?.DestroyNow());
        infos.Clear();
        infos.AddRange(visitorInfomations.Select(visitor => new VisitorInfoObject { visitorinfo = visitor }));
        SyncVisitorInfomationBar();
        UpdateUI(isInit: true);
    }

    /// <summary>Marks a visitor as served.</summary>
    /// <param name="orderIndex">The visitor's place in the day, from 0 on.</param>
    /// <param name="score">The points for the steps left in a match, or -1.</param>
    public void UpdateVisitorInfomationIndex(int orderIndex, int score)
    {
        if (infos.Find(info => info.visitorinfo.index == orderIndex)?.visitorinfo is { } served)
        {
            served.state = Finish;
            served.score = score;
        }

        SyncVisitorInfomationBar();
        UpdateUI(isInit: false);
    }

    /// <summary>
    /// The visitors as the report of a lost level shows them: the one at whom it was lost, and the wishes of those after.
    /// </summary>
    public List<VisitorInfomation> GetVisitorInfomationIfFailed()
    {
        var visitors = infos.ConvertAll(info => info.visitorinfo);
        foreach (var visitor in visitors)
            visitor.state = visitor.state switch { Doing => Failed, Unknow => VisitorGameStateEnum.Ready, var kept => kept };

        return visitors;
    }

    /// <param name="isInit">Whether to leave out scores and animations.</param>
    public void UpdateUI(bool isInit)
    {
        bool isCatTalent = CatsController.IsCanStartWork((int)PetTalentEnum.GetAllVisitorInfo);

        // The frames are made anew, as the bar shows them in the order of their making.
        infos.ForEach(info => info.infoObj?.DestroyNow());

        foreach (var (i, info) in infos.Index())
        {
            var visitor = info.visitorinfo;
            bool showsFood = visitor.food is not ("" or "0")
                && (visitor.state == VisitorGameStateEnum.Ready || (visitor.state == Unknow && isCatTalent));
            var frame = info.infoObj = FrameOf(i, showsFood).Make(Object);
            CreateState(visitor, showsFood, frame);
            ShowProgress(i, frame, isInit);
        }

        FitIntoBar();
    }

    private VisitorGameStateEnum? StateAt(int i) => infos.ElementAtOrDefault(i)?.visitorinfo.state;

    private void SyncVisitorInfomationBar()
    {
        foreach (var (i, info) in infos.Index())
        {
            var visitor = info.visitorinfo;
            visitor.state = (StateAt(i - 1), visitor.state) switch
            {
                (null or Finish, Unknow) or (Finish, VisitorGameStateEnum.Ready) => Doing,
                (Doing, Unknow) => VisitorGameStateEnum.Ready,
                _ => visitor.state,
            };
        }
    }

    private Template FrameOf(int i, bool showsFood)
    {
        if (i == 0)
            return Frame_HeadPrefab;
        if (i == infos.Count - 1)
            return showsFood ? Frame_EndReadyPrefab : Frame_EndPrefab;

        return showsFood ? Frame_CenterReadyPrefab : Frame_CenterPrefab;
    }

    private void CreateState(VisitorInfomation visitor, bool showsFood, SceneObject frame)
    {
        var template = visitor.state switch
        {
            Doing => State_DoingPrefab,
            Finish => State_FinishPrefab,
            Failed => State_FailedPrefab,
            _ => showsFood ? State_ReadyPrefab : State_UnknowPrefab,
        };
        var mark = template.Make(frame);
        if (!showsFood)
            return;

        mark.Find("Number")?.Get<NumberController>()?.SetNumber(visitor.level);
        mark.Get<Ready>()?.SetType(visitor.food, visitor.level);
    }

    private void ShowProgress(int i, SceneObject frame, bool isInit)
    {
        var state = infos[i].visitorinfo.state;
        int score = infos[i].visitorinfo.score;
        if (state is not (Doing or Finish or Failed))
            return;

        if (StateAt(i - 1) == Finish && frame.Find("Process") is { } link)
        {
            link.ActiveSelf = true;
            if (state == Doing && !isInit)
                Grow(link);
        }

        bool isJustServed = StateAt(i + 1) == Doing || (StateAt(i + 1) == null && state == Finish);
        if (state != Doing && !isInit)
            ShowScroe(frame, isJustServed, score);
    }

    private static void Grow(SceneObject link)
    {
        var whole = link.LocalScale;
        link.LocalScale = Vector3.One;
        link.ScaleTo(whole, 1).Ease(Ease.OutQuad).After(0.5f);
    }

    private static void ShowScroe(SceneObject obj, bool animate, int scoreValue)
    {
        if (scoreValue < 0 || obj.Find("Score") is not { } score)
            return;

        score.ActiveSelf = true;
        score.Need<Text>("Text").Text = scoreValue.ToString(CultureInfo.InvariantCulture);
        if (!animate)
            return;

        score.MoveYTo(score.LocalPosition.Y, 0.5f).From(new Vector3(0, -0.6f, 0)).Ease(Ease.OutBack);
        score.ScaleTo(1, 0.7f).From(0.01f).Ease(Ease.OutBack);
        score.GetOrAdd<Group>().Alpha = 0;
        score.FadeTo(1, 0.5f).Ease(Ease.OutQuad);
    }

    private void FitIntoBar()
    {
        float gap = Get<HorizontalLayout>()?.Spacing ?? 0;
        float needed = infos.Sum(info => info.infoObj!.Rect!.Width + gap) - gap;
        Object.LocalScale = new Vector3(needed > Object.Rect!.Width ? Object.Rect.Width / needed : 1);
    }
}
