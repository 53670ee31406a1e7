using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;
using static GameTypeEnum;

/// <summary>The visitor whose drink is made on the board: how many steps they still wait, and what further steps cost.</summary>
public sealed partial class GameVisitorController
{
    /// <summary>By what share each of the last steps raises the day's cost.</summary>
    internal const float CostRise = 0.2f;

    private const int MostSteps = 99;
    private const float LookAtBoard = 1;
    private const int QualityPerLevel = 10;

    private GameVisitorInfo visitorInfo = null!;
    private StepBrandController? stepController;

    private static GameController Level => GameController.Instance;
    private static HexGrid Board => HexGrid.Instance;
    private static CatsController Cats => CatsController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;

    public GameVisitorController()
    {
        HexGrid.OnMoveStepEventHandler += OnMoveStepEvent;
        GameCanvasController.OnExistGameEventHandler += OnReturnGame;
    }

    private static GameTypeEnum LevelType => Level.GetGameType();

    private LevelVisitorInfo Wish => visitorInfo.visitorInfo!;

    /// <param name="info">The visitor's record. It isn't copied, so the caller sees the changes.</param>
    /// <param name="isCanSkip">Whether the player can skip this visitor, having served them before.</param>
    public void SetInfo(GameVisitorInfo info, bool isCanSkip)
    {
        visitorInfo = info;
        visitorInfo.getFoodLevel ??= [];
        InitStep();
        ShowHelpWhenNeeded();
        InitZodizi(isCanSkip);
        Board.CheckHexGridStateAsync(LookAtBoard);
    }

    /// <summary>Called when a move on the board has ended.</summary>
    /// <param name="moveStep">Is not used: each move is one step.</param>
    public void OnMoveStepEvent(int moveStep)
    {
        if (Cats.IsCanStartTalent(PetTalentEnum.NoUseStepIfClear))
        {
            Cats.UpdateTalentValue(PetTalentEnum.NoUseStepIfClear, 0);
            return;
        }

        visitorInfo.currentStep--;

        if (visitorInfo.currentStep < Wish.tipStep)
        {
            float cost = CostAfterNextStep;
            visitorInfo.tipStepCost = cost.ToString(CultureInfo.InvariantCulture);
            stepController.Alive()?.SetCost((int)cost);
        }

        stepController.Alive()?.UpdateStep(visitorInfo.currentStep);
        ShowHelpWhenNeeded();
    }

    /// <summary>Gives the visitor more steps. Returns how many were added, or -1 when they have the most already.</summary>
    /// <param name="position">The position from which the steps fly to the visitor.</param>
    public int AddStep(int addStep, Vector3 position)
    {
        if (visitorInfo.currentStep >= MostSteps)
            return -1;

        int added = Math.Min(addStep, MostSteps - visitorInfo.currentStep);
        visitorInfo.currentStep += added;
        stepController.Alive()?.AddStep(added, position);
        visitorInfo.tipStepCost = visitorInfo.tipStepCostBasic;
        stepController.Alive()?.SetCost((int)Parse(visitorInfo.tipStepCost));
        return added;
    }

    /// <summary>Records the level of a drink that the visitor was given.</summary>
    public void AddGetFoodLevel(int level)
    {
        visitorInfo.getFoodLevel.Add(level);
        visitorInfo.quality += QualityOf(level);
    }

    /// <summary>How much a material of this level adds to the day's quality, and so to all tips. Some kinds of levels have none.</summary>
    public int QualityOf(int level) => LevelType is NormalLevel or HelpLevel ? (level - Wish.zodiziLevel) * QualityPerLevel : 0;

    /// <summary>How many more moves cost nothing extra, and leave a step to serve in.</summary>
    public int StepsToSpare => Math.Max(visitorInfo.currentStep - Math.Max(Wish.tipStep, 1), 0);

    private float CostAfterNextStep
    {
        get
        {
            float cost = Parse(visitorInfo.tipStepCost);
            return cost + (cost * CostRise);
        }
    }

    /// <summary>By how much one of the last steps raises the day's cost now, in the whole coins that the player sees.</summary>
    internal int NextStepCost => (int)CostAfterNextStep - (int)Parse(visitorInfo.tipStepCost);

    public int GetCurrentStep() => visitorInfo.currentStep;

    public int GetLevel() => Wish.zodiziLevel;

    /// <summary>The materials that the visitor wants, as a digit each.</summary>
    public string GetFood() => Wish.zodiziKind.ToString(CultureInfo.InvariantCulture);

    public GameVisitorInfo GetVisitorInfo() => visitorInfo;

    /// <summary>Stops counting moves for this visitor, before the next one comes.</summary>
    public void ReleaseGameVisitor() => HexGrid.OnMoveStepEventHandler -= OnMoveStepEvent;

    public void OnReturnGame()
    {
        ReleaseGameVisitor();
        GameCanvasController.OnExistGameEventHandler -= OnReturnGame;
    }

    // Costs are saved as text, and must keep their exact value.
    private static float Parse(string cost) => float.TryParse(cost, CultureInfo.InvariantCulture, out float value) ? value : 0;

    private void InitStep()
    {
        stepController ??= World.Current.Find("GameArae")?.Find("StepBrand")?.Get<StepBrandController>();
        if (stepController is not { } sign)
            return;

        sign.SetStartStep(Wish.waitingTime, Wish.tipStep);
        sign.InitStep(visitorInfo.currentStep);
        sign.SetCost((int)Parse(visitorInfo.tipStepCost));
    }

    private void InitZodizi(bool isCanSkip)
    {
        var machine = MakeZodiziController.Instance;
        if (visitorInfo.makeZodiziInfo.Length == 0)
            machine.InitMakeZodiziPanel(Common.GetIntegerArray(GetFood()), Wish.zodiziLevel);

        machine.mSkip = isCanSkip;
    }

    private void ShowHelpWhenNeeded()
    {
        if (LevelType == UnlockZodiziLevel && Wish.tipStep >= visitorInfo.currentStep)
            Hud.ShowUnlockHelpButton(true);
    }
}
