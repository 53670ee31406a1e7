using Engine;

namespace Plots;

/// <summary>Chooses one of five seasons. The first two can be entered, the others are still locked.</summary>
public sealed partial class PlotsPackageController : Component
{
    private const float Resting = 70;
    private const float Raised = 100;
    private const float Seconds = 0.5f;

    public SceneObject Background { get; private set; } = null!;

    public SceneObject btnUnlock { get; private set; } = null!;

    public SceneObject btnEnter { get; private set; } = null!;

    public SceneObject btnSpring { get; private set; } = null!;

    public SceneObject btnSummer { get; private set; } = null!;

    public SceneObject btnAutumn { get; private set; } = null!;

    public SceneObject btnWinter { get; private set; } = null!;

    public SceneObject btnBigCold { get; private set; } = null!;

    private SceneObject[] Seasons => [btnSpring, btnSummer, btnAutumn, btnWinter, btnBigCold];

    /// <summary>Chooses a season, counted from 1.</summary>
    public void OnclickPlots(int i)
    {
        var chosen = i is >= 1 and <= 5 ? Seasons[i - 1] : btnSpring;
        foreach (var season in Seasons)
            season.MoveYTo(season == chosen ? Raised : Resting, Seconds).Ease(Ease.Linear);

        if (i < 3)
            ShowStartButton();
        else
            ShowUnlogckButton();
    }

    public void ShowUnlogckButton()
    {
        btnUnlock.ActiveSelf = true;
        btnEnter.ActiveSelf = false;
    }

    public void ShowStartButton()
    {
        btnUnlock.ActiveSelf = false;
        btnEnter.ActiveSelf = true;
    }

    public void Unlogck() { }

    public void StartGame() { }

    protected override void Started()
    {
        Background = Find("BG/Background");
        btnUnlock = Find("Canvas/UI/Frame_Middle/btn_unlock");
        btnEnter = Find("Canvas/UI/Frame_Middle/btn_enter");
        btnSpring = Find("Canvas/UI/Frame_Bottom/ButtonGroup/btn_spring");
        btnSummer = Find("Canvas/UI/Frame_Bottom/ButtonGroup/btn_summer");
        btnAutumn = Find("Canvas/UI/Frame_Bottom/ButtonGroup/btn_autumn");
        btnWinter = Find("Canvas/UI/Frame_Bottom/ButtonGroup/btn_winter");
        btnBigCold = Find("Canvas/UI/Frame_Bottom/ButtonGroup/btn_bigcold");

        for (int i = 0; i < Seasons.Length; i++)
        {
            int season = i + 1;
            Seasons[i].Get<Button>()!.Clicked.Add(() => OnclickPlots(season));
        }

        btnUnlock.Get<Button>()!.Clicked.Add(Unlogck);
        btnEnter.Get<Button>()!.Clicked.Add(StartGame);
    }

    private SceneObject Find(string path) => World.Find(path) ?? throw new InvalidOperationException($"The scene has no \"{path}\"");
}
