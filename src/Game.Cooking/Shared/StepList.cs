using System.Numerics;
using CookingScene;
using Engine;
using SkiaSharp;

/// <summary>
/// The recipe panel of a kitchen: the picture of the dish, and below it a strip with a label for each step, which are ticked off one after
/// another. A contest has no recipe, but a theme and a hint. The kitchens name a step by its word in the recipe, such as "牛奶"; its place
/// is its index in <see cref="ListStr"/>, and that of its label in the strip.
/// </summary>
public sealed class StepList : Component
{
    private const float LetterWidth = 36, LabelMargin = 50, LabelHeight = 68, LabelGap = 10;
    private const float ZoomTime = 0.3f, FlashTime = 0.8f, ScrollTime = 0.5f;

    // How much the picture grows when it is zoomed. The pattern of latte art is copied by eye, and nothing stands below it.
    private const float LargeDish = 2, LargePattern = 2.5f;

    private static readonly SKColor paperColour = new(0xfffff6e6);
    private static readonly SKColor flashColour = new(0xffffc766);

    /// <summary>What is done with a dish once it has been served.</summary>
    private static readonly string[] servingSteps = ["装饰", RecipeProgress.LatteArt, RecipeProgress.Finish];

    /// <summary>Names the cup or the amounts, and the decorations. The steps may be those of another, see <see cref="InitStep"/>.</summary>
    private Recipe? recipe;
    private RecipeProgress progress = new([]);
    private float large = LargeDish;

    /// <summary>Where the strip lies while its first label is in the middle.</summary>
    private float firstStepX;

    /// <summary>A label of the strip.</summary>
    public Template ListPfb { get; set; } = null!;

    /// <summary>The strip.</summary>
    public SceneObject Content { get; set; } = null!;

    /// <summary>The picture of the dish. Its parent is the panel that zooms.</summary>
    public Image img { get; set; } = null!;

    public Text nameText { get; set; } = null!;

    /// <summary>A guide zooms the picture itself.</summary>
    public bool isguide { get; set; }

    /// <summary>The kind of run, one of <see cref="CookingType"/>.</summary>
    public int cookingType { get; private set; }

    /// <summary>The product that is made.</summary>
    public int cookingID { get; private set; }

    public bool iszoom { get; private set; }

    private bool IsContest => cookingType == (int)CookingType.Challenge;

    private bool IsToGo => cookingType == (int)CookingType.Delivery;

    private SceneObject PicturePanel => img.Object.Parent!;

    private msgbox Messages => Object.Parent!.Parent!.Need<msgbox>("msgbox");

    /// <summary>Sets the kind of run, before <see cref="InitStep"/>. A contest shows its theme and hint in place of a recipe.</summary>
    /// <param name="t">One of <see cref="CookingType"/>.</param>
    /// <param name="str">The contest's theme.</param>
    /// <param name="str2">The contest's hint.</param>
    public void editType(int t, string str, string str2)
    {
        cookingType = t;
        if (!IsContest)
            return;

        nameText.Text = str;
        PicturePanel.ActiveSelf = Object.Need("箭头").ActiveSelf = false;
        Object.Need("Image2").ActiveSelf = true;
        Object.Need<Text>("Image2/描述/Text").Text = str2;
    }

    /// <summary>
    /// Shows the recipe of a product. Without one it shows a message and leaves the kitchen. A drink that is ordered, or made for the
    /// cabinet, has its own picture and cup, but the steps of the drink on the menu that it is a variant of.
    /// </summary>
    /// <param name="id">The product that is made.</param>
    /// <param name="pid">The drink on the menu; -1 for a product with steps of its own.</param>
    public void InitStep(int id, int pid)
    {
        if (IsContest)
            return;

        cookingID = id;
        bool isVariant = pid != -1;
        var onMenu = Recipes.Find(pid);
        recipe = Recipes.Find(id) ?? onMenu;
        var stepsFrom = isVariant ? onMenu : recipe;
        if (stepsFrom?.steps is not { } steps)
        {
            Messages.PlayMsgbox("没有找到这份餐品的配方");
            After(2, CookingRun.Quit);
            return;
        }

        // A drink to go comes without its straw.
        if (IsToGo)
            steps = steps.Replace("吸管,", "");

        // It is also shown in the only paper cup on the shelf.
        var toGo = IsToGo && isVariant ? World.Pictures.Find($"Takeout/{pid}") : null;
        img.Picture = toGo ?? World.Pictures.Find($"Cooking/cookingimg/{id}") ?? World.Pictures.Find($"Cooking/cookingimg/{pid}");
        img.IsOn = img.Picture != null;
        progress = new RecipeProgress(steps.Split(','));
        BuildStrip();
    }

    private void BuildStrip()
    {
        firstStepX = Content.LocalPosition.X;
        float edge = 0;
        for (int i = 0; i < ListStr.Length; i++)
        {
            var label = ListPfb.Make(Content);
            float width = (LetterWidth * ListStr[i].Length) + LabelMargin;
            float middle = i == 0 ? 0 : edge + (width / 2);
            edge = middle + (width / 2) + LabelGap;
            label.Name = $"{i}";
            label.Rect!.SizeDelta = new Vector2(width, LabelHeight);
            label.Rect.Offset = new Vector2(middle, 0);
            label.Need<Text>("Text").Text = RecipeProgress.Name(ListStr[i]);
            label.Need<Image>("picture").Picture = PictureOf(ListStr[i]);
        }

        HideCutLabels(firstStepX, next: 0);
    }

    /// <summary>What a step is done with in this kitchen. Of several things to choose from it is the one that the recipe names.</summary>
    internal Picture? PictureOf(string step)
    {
        string name = RecipeProgress.Name(step);
        var chosen = Ingredients.Select(id => Find(name + id)).OfType<Picture>().ToList();
        return chosen is [var only] ? only : Find(name);

        Picture? Find(string thing) =>
            World.Pictures.Find($"Kitchen/Steps/{World.Scenes.Active.Name}/{thing}") ?? World.Pictures.Find($"Kitchen/Steps/{thing}");
    }

    /// <summary>The ids of what the recipe needs. That of a drink names only its cup, which a drink to go doesn't get.</summary>
    private IEnumerable<string> Ingredients => (recipe?.tools ?? "").Split(',') switch
    {
        [var cup] => IsToGo ? [] : [cup],
        var pairs => pairs.Skip(1).Where((_, place) => place % 2 == 0),
    };

    protected override void Started()
    {
        PicturePanel.Get<Button>()!.Clicked.Add(Zoom);
        Object.Need<Button>("Image2").Clicked.Add(ShowText);
        Object.Parent!.Parent!.Need<Button>("guildButton").AddClickMethod(Share);
        After(1, CallZoom);
    }

    private void CallZoom()
    {
        if (IsContest)
            ShowText();
        else if (!isguide && !iszoom)
            Zoom();
    }

    /// <summary>Makes the picture large, or small again.</summary>
    public void Zoom()
    {
        iszoom = !iszoom;
        PicturePanel.ScaleTo(iszoom ? large : 1, ZoomTime).Ease(Ease.OutBack);
        var plus = PicturePanel.Need("zoomImg1");
        var minus = PicturePanel.Need("zoomImg2");
        plus.ActiveSelf = !iszoom;
        minus.ActiveSelf = iszoom;
        (iszoom ? minus : plus).ScaleTo(iszoom ? 0.5f : 1, ZoomTime).From(iszoom ? 1 : 0.5f).Ease(Ease.OutBack);
    }

    /// <summary>Shows the contest's hint for a moment.</summary>
    public void ShowText()
    {
        var hint = Object.Need("Image2/描述");
        hint.StopTweens();
        hint.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
        hint.ScaleTo(0, 0.15f).Ease(Ease.InSine).After(3);
    }

    /// <summary>Shows the pattern that latte art is to have, in place of the dish.</summary>
    public void ShowPattern(Picture pattern)
    {
        img.Picture = pattern;
        large = LargePattern;
        if (iszoom)
            PicturePanel.ScaleTo(large, ZoomTime).Ease(Ease.OutBack);

        var strip = Object.Need("箭头").Rect!;
        float growth = (LargePattern - LargeDish) * PicturePanel.Rect!.Width;
        strip.Offset += new Vector2(growth, 0);
        strip.SetWidth(strip.Width - growth);

        // Places in the strip are counted from its middle, which has moved away from the first label.
        firstStepX += growth / 2;
        HideCutLabels(Content.LocalPosition.X, index);
    }

    /// <summary>Ticks a step off and scrolls to the next one. A step that the recipe lacks spoils the dish, which is told.</summary>
    public void EditStep(string Str)
    {
        if (IsContest)
            return;

        bool wasSpoilt = CookingErr;
        progress.Mark(Str);
        if (CookingErr && !wasSpoilt)
            Messages.PlayMsgbox(StepWords.Stray(Advice));

        // The step may stand in the recipe more than once.
        foreach (var (place, label) in Content.Children.Index())
        {
            var tick = label.Need<Image>("Image");
            if (!progress.IsDone(place) || tick.IsOn)
                continue;

            tick.IsOn = true;
            label.Need<Text>("Text").Tint = SKColors.White;
            label.PunchScale(new Vector3(0.2f), 0.4f, 4);
        }

        if (index < ListStr.Length)
            ScrollTo(index);
    }

    private void ScrollTo(int place)
    {
        float x = firstStepX - Content.Children[place].LocalPosition.X;
        Content.MoveXTo(x, ScrollTime).Ease(Ease.OutBack);
        HideCutLabels(x, place);
    }

    /// <summary>Leaves out the labels that the ends of the strip would cut, as half a word reads like another one.</summary>
    /// <param name="contentX">Where the strip is, or is going to.</param>
    /// <param name="next">The step that always shows.</param>
    private void HideCutLabels(float contentX, int next)
    {
        float half = Content.Parent!.Rect!.Width / 2;
        foreach (var (place, label) in Content.Children.Index())
        {
            float reach = MathF.Abs(contentX + label.LocalPosition.X) + (label.Rect!.Width / 2);
            label.FadeTo(place == next || reach <= half ? 1 : 0, ScrollTime);
        }
    }

    /// <summary>Flashes the open steps that come before a dish is served. None can be made up for afterwards.</summary>
    /// <returns>The first of them, or null.</returns>
    public string? ShowOpenSteps()
    {
        foreach (var (place, label) in Content.Children.Index())
        {
            if (!IsOpenBeforeServing(place))
                continue;

            var paper = label.Get<Image>()!;
            label.PunchScale(new Vector3(0.25f), 0.5f, 4);
            paper.Tint = flashColour;
            After(FlashTime, () => paper.Tint = paperColour);
        }

        return OpenSteps.FirstOrDefault();
    }

    /// <summary>The steps that are to be done before a dish is served.</summary>
    public IEnumerable<string> OpenSteps => ListStr.Where((_, place) => IsOpenBeforeServing(place));

    private bool IsOpenBeforeServing(int place) => !progress.IsDone(place) && !servingSteps.Contains(ListStr[place]);

    /// <summary>The steps of the recipe, in their order. None in a contest.</summary>
    public string[] ListStr => progress.Steps;

    /// <summary>The place of the next step in <see cref="ListStr"/>.</summary>
    public int index => progress.Index;

    /// <summary>The next step; "err" when there is none or the dish is spoilt, and empty in a contest.</summary>
    public string GetStep() =>
        IsContest ? ""
        : CookingErr ? "err"
        : progress.Next ?? "err";

    /// <summary>Adds to a refusal what is to do next. A contest has no recipe that could tell.</summary>
    public string WithNextStep(string refusal) => !IsContest && progress.Next is { } next
        ? $"{refusal}，\n下一步是「{RecipeProgress.Name(next)}」"
        : refusal;

    /// <summary>Whether the dish is spoilt by a step that the recipe lacks.</summary>
    public bool CookingErr => progress.IsSpoilt;

    /// <inheritdoc cref="RecipeProgress.Advice"/>
    public string Advice => progress.Advice;

    /// <summary>What would have mended a spoilt dish: the thing that it lacks, or else all of it as the recipe shows it.</summary>
    public Picture? Wish => CookingErr || progress.Next is null or RecipeProgress.LatteArt ? img.Picture : PictureOf(progress.Next);

    /// <summary>How well a drink follows its recipe, as one of the scores of <see cref="RecipeProgress"/>.</summary>
    /// <param name="toolidlist">The kind of cup, which is all that the recipe of a drink has in its list of tools.</param>
    /// <param name="all">Whether steps that are still to do count as faults.</param>
    public int GetScore(string toolidlist, bool all)
    {
        if (IsContest)
            return RecipeProgress.Perfect;

        // There is only one cup to go.
        return IsToGo || toolidlist == recipe?.tools ? progress.Score(all) : RecipeProgress.WrongCup;
    }

    /// <summary>The amount that the recipe asks of a tool; 0 when it doesn't use it.</summary>
    public int GetParticles(int id) => DishJudge.ReadAmounts(recipe?.tools).GetValueOrDefault(id);

    public string? GetToolstr(int id) => RecipeOf(id)?.tools;

    public string? GetFacestr(int id) => RecipeOf(id)?.faces;

    private Recipe? RecipeOf(int id) =>
        IsContest ? null
        : id == cookingID ? recipe
        : Recipes.Find(id);

    /// <summary>The ids of a product's decorations, with a comma before and after each. Empty in a contest.</summary>
    public string GetFaceId(int id) =>
        IsContest ? "" : "," + string.Concat(FaceLayout.Read(GetFacestr(id)).Select(face => face.Name + ","));

    /// <summary>Asks the contest to show the entry to the guild once it is handed in.</summary>
    public void Share()
    {
        CookingRun.Write(run => run.onShare = 0); // -1 stands for no
        Messages.PlayMsgbox("分享成功");
    }
}
