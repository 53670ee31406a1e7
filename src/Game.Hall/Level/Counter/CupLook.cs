using System.Numerics;
using Engine;
using GameScene;
using SkiaSharp;

/// <summary>Shows what is in a cup, also after it was handed over.</summary>
public sealed class CupLook : Component
{
    private const float CountSeconds = 0.9f, LevelSeconds = 1.6f, SecondsOfAllCounts = 2.4f, CountHeight = 0.56f;

    // The colours of the drinks by category, which is the first digit of a drink's id.
    private static readonly SKColor[] drinks =
    [
        0xff5a3420, 0xff6b4028, 0xff9a6238, 0xff4a2c1c, 0xffc4915f, 0xffcf9c68, 0xfff0dc8c, 0xffd9ac7c, 0xfffbe3c4, 0xfffdf3e2,
    ];

    // Water becomes black tea, and milk with water becomes milk tea. Everything else takes on the green of the powder.
    private static readonly SKColor blackTea = new(0xffbc5522), milkTea = new(0xffc48c58);

    private static readonly CookingToolEnum[] tableware = [CookingToolEnum.Straw, CookingToolEnum.PlasticSpoon, CookingToolEnum.SteelSpoon];

    /// <summary>Lines above <see cref="Count"/>, for cups with several ingredients.</summary>
    private readonly List<WorldText> moreCounts = [];

    public CupFilling Filling { get; set; } = null!;

    /// <summary>The spoons and straws that stick out of the cup.</summary>
    public SceneObject Tableware { get; set; } = null!;

    public Particles Steam { get; set; } = null!;

    /// <summary>Sparkles when the cup is filled to its mark.</summary>
    public Particles Full { get; set; } = null!;

    public WorldText Count { get; set; } = null!;

    /// <summary>The position of the middle of the rim.</summary>
    public Vector3 Mouth => Filling.Object.ToWorld(new Vector3(0, Filling.Depth / World.PixelsPerUnit, 0));

    /// <summary>The category of the drink that the present visitor has ordered.</summary>
    public static int DrinkCategory =>
        VisitorsController.Instance.cookVisitor.Alive()?.order?.zodiziCup1.zodiziName is [>= '0' and <= '9' and var category, ..]
            ? category - '0'
            : 1;

    public static SKColor DrinkColor => drinks[DrinkCategory];

    private static SKColor TeaColor => DrinkCategory switch
    {
        OrderCodes.BlackTea => blackTea,
        OrderCodes.MilkTea => milkTea,
        _ => CupFilling.TeaPowder,
    };

    /// <param name="isNew">Whether something was just added. It then falls in, and its portions are shown as a number.</param>
    public void Show(string? cupInfo, bool isNew)
    {
        Filling.Drink = DrinkColor;
        Filling.Tea = TeaColor;
        bool wasFull = Filling.IsFull;
        Filling.Show(cupInfo, isNew);

        if (isNew && Filling.IsFull && !wasFull)
        {
            Full.Play();
            Filling.Object.Parent?.PunchScale(new Vector3(0.07f, 0.1f, 0), 0.4f, vibrato: 4);
            AudioManager.Instance.PlaySoundAsync("Layer_Full");
        }

        ShowTableware(cupInfo, isNew);
        if (isNew)
            CountLast(cupInfo);

        if (Filling.IsHot && !Steam.IsPlaying)
            Steam.Play();
        else if (!Filling.IsHot && Steam.IsPlaying)
            Steam.Stop();
    }

    protected override void Created() => GameUtility.SetAllChildLayer(Object, "Layer2");

    private void ShowTableware(string? cupInfo, bool isNew)
    {
        int shown = 0;
        foreach (var tool in tableware)
        {
            int wanted = (int)CupContents.AmountOf(cupInfo, tool);

            // A straw is longer, and would come out below the cup.
            float height = tool == CookingToolEnum.Straw ? 0.3f : 0.12f;
            shown += wanted;

            for (int i = Tableware.Children.Count(one => one.Name == $"{tool}"); i < wanted; i++)
            {
                var one = new SceneObject($"{tool}", Tableware) { Layer = Object.Layer };
                one.Add<Sprite>().Source = $"Counter/{tool}";
                int place = Tableware.Children.Count - 1;
                one.LocalPosition = new Vector3(0.24f - (place * 0.2f), height, 0);
                one.LocalAngles = new Vector3(0, 0, -14 + (place * 11));
                if (isNew)
                    one.MoveYTo(height, 0.45f).From(new Vector3(0, 1.3f, 0)).Ease(Ease.OutBounce);
            }
        }
    }

    /// <summary>Whether a number of portions is called right. Half a portion may be left out or made whole.</summary>
    internal static bool IsRight(int portions, float wanted) => wanted > 0 && MathF.Abs(portions - wanted) < 0.6f;

    /// <summary>Whether a number of portions costs a part of the tip. One portion more than wanted is forgiven.</summary>
    private static bool IsTooMuch(int portions, float wanted) => wanted > 0 && portions > wanted + 1;

    // Shows how many portions of the last ingredient are in the cup.
    private void CountLast(string? cupInfo)
    {
        var (tool, _) = CupContents.Read(cupInfo)[^1];
        if (!IsCounted(tool))
            return;

        // A drink runs all the time, but is counted in tenths of a cup.
        if (tool == CookingToolEnum.Zodizi && Count.Text == LevelOf(cupInfo).Words)
            return;

        HideMoreCounts();
        ShowCount(Count, cupInfo, tool, tool == CookingToolEnum.Zodizi ? LevelSeconds : CountSeconds);
    }

    /// <summary>Shows how many portions of each ingredient are in the cup.</summary>
    public void CountAll(string? cupInfo)
    {
        HideMoreCounts();
        List<CookingToolEnum> tools = [.. CupContents.Read(cupInfo).Select(entry => entry.Tool).Where(IsCounted).Distinct().Reverse()];
        for (int i = 0; i < tools.Count; i++)
        {
            if (i > moreCounts.Count)
            {
                var line = Count.Object.Clone(Count.Object.Parent);
                line.LocalPosition = Count.Object.LocalPosition + new Vector3(0, i * CountHeight, 0);
                moreCounts.Add(line.Get<WorldText>()!);
            }

            ShowCount(i == 0 ? Count : moreCounts[i - 1], cupInfo, tools[i], SecondsOfAllCounts);
        }
    }

    private static bool IsCounted(CookingToolEnum tool) =>
        tool is CookingToolEnum.Zodizi or (>= CookingToolEnum.IceCube and <= CookingToolEnum.WhiteSugar);

    /// <summary>How full the cup is, in words. 0 is what the visitor wants, below it is too little, above it too much.</summary>
    private static (string Words, int Verdict) LevelOf(string? cupInfo)
    {
        const float RoundingError = 0.01f;
        float volume = CupContents.AmountOf(cupInfo, CookingToolEnum.Zodizi);
        int tenths = (int)((volume / CustomerManager.Instance.aCupOfTime * 10) + RoundingError);
        int verdict = CupJudge.CompareVolume(volume);
        if (verdict > 0)
            return ("太满啦", verdict);

        return (tenths >= 10 ? "满杯" : $"{tenths} 分满", verdict);
    }

    internal void HideCounts()
    {
        Count.Object.StopTweens();
        Count.Text = "";
        HideMoreCounts();
    }

    private void HideMoreCounts()
    {
        foreach (var count in moreCounts)
        {
            count.Object.StopTweens();
            count.Text = "";
        }
    }

    private (string Words, int Verdict) CountOf(string? cupInfo, CookingToolEnum tool)
    {
        int count = (int)MathF.Round(CupContents.AmountOf(cupInfo, tool) / Pouring.Portion);
        string name = CookingFormulaDialogController.GetToolName(tool);
        if (Get<CookingCup>()?.UsualBeforeWish(tool) is { } usual)
            return (usual > 0 ? $"{name} ×{count} 平时×{usual}" : $"{name} ×{count}", -1);

        float wanted = (Get<CookingCup>()?.WantedOf(tool) ?? 0) / Pouring.Portion;
        int verdict = -1;
        if (IsTooMuch(count, wanted))
            verdict = 1;
        else if (IsRight(count, wanted) || (wanted > 0 && count > wanted))
            verdict = 0;

        return ($"{name} ×{count}", verdict);
    }

    // The words are green when the visitor is content with that much, and red when it's too much. Where somebody wants more or less than
    // usual, they only tell what is usual: how much that makes is for the player to say.
    private void ShowCount(WorldText shown, string? cupInfo, CookingToolEnum tool, float seconds)
    {
        var (words, verdict) = tool == CookingToolEnum.Zodizi ? LevelOf(cupInfo) : CountOf(cupInfo, tool);
        shown.Text = words;
        shown.Outline = verdict switch
        {
            0 => new SKColor(0xff4f8a3a),
            > 0 => new SKColor(0xffc8372d),
            _ => new SKColor(0xff7a4526),
        };
        shown.Object.StopTweens();
        shown.Object.LocalScale = Vector3.One;
        shown.Object.GetOrAdd<Group>().Alpha = 1;
        shown.Object.PunchScale(new Vector3(verdict == 0 ? 0.45f : 0.2f), 0.4f, vibrato: 3);
        shown.Object.FadeTo(0, 0.3f).After(seconds);
    }
}
