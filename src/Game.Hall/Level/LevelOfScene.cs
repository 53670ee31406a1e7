/*
 * Answers the board's questions and passes on what happens there by forwarding to the scene's
 * controllers: the session for state, saving and loss, the visitors for steps and wishes, the
 * machine for the order. It keeps no state and looks the controllers up at each call, so an answer
 * holds only for that moment. The machine serves whole orders from the board, so the members about
 * single materials give empty answers.
 */
using System.Numerics;

namespace GameScene;

/// <summary>Connects the board of the scene with its level.</summary>
internal sealed class LevelOfScene : IBoardLevel
{
    private static GameController Session => GameController.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;
    private static MakeZodiziController Machine => MakeZodiziController.Instance;

    public GameTypeEnum Type => Session.GetGameType();

    public int Number => Session.GetLevel();

    public bool IsPlaying => Session.GetGameState() == GameStateEnum.Playing;

    /// <summary>
    /// Null unless the level is played from an archive that holds a map.
    /// </summary>
    public Map? Left => Session is { IsPlayByArchiving: true, g_archiving.map: { } map } ? map : null;

    public int StepsLeft => Visitors.GetGameVisitorStep();

    public int DrinkLevel
    {
        get
        {
            Visitors.GetGameVisitorFood(out int level);
            return level;
        }
    }

    public IReadOnlyList<(int Kind, int Level)> Wanted =>
        Type is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel ? Visitors.Wanted : [];

    // After a loss two seconds pass until its report covers the board. An item used in that time would be wasted.
    public bool KeepsTapsOut => Session.Phase.IsDecided || Visitors.GetVisitorState() == (int)VisitorStateEnum.MakingZodizi
        || !GuideController.Instance.IsCanOperating() || !Machine.IsZodiziReady();

    /// <summary>
    /// The machine answers null here, which becomes an empty list, so callers can loop without a
    /// check.
    /// </summary>
    public IReadOnlyList<int> NeededMaterials => Machine.GetLeftNeedMaterial() ?? [];

    /// <summary>
    /// Recent adds up the last ten entries, or all of them if there are fewer.
    /// </summary>
    public (int Streak, int Recent) Failures =>
        (GameRule.Business.GetFailureTimes(), GameRule.Business.GetFailureTimesAll().TakeLast(10).Sum());

    /// <summary>
    /// False for any type and level, as the machine's list of single materials is empty.
    /// </summary>
    public bool IsNeeded(int type, int level) => Machine.IsNeedMaterial(type, level, isIncludeExist: false);

    /// <summary>
    /// The machine refuses each cell, so this gives 0.
    /// </summary>
    public int PutIntoCup(HexCell cell) => Machine.PutSource2Cup(cell) ? CupMaterials.InCup : 0;

    public bool IsOrderReady => Machine.IsOrderReady;

    public void TakeStep(int step) => HexGrid.TellMoveStep(step);

    public void EndMove(bool isComposition) => GuideController.Instance.AnswerMove(isComposition);

    public bool CanOfferSteps => Session.IsNeedShowADIfNoStepFailed4NormalLevel();

    public int AddSteps(int steps) => Visitors.AddStep4CurrentVisitor(steps, default);

    public Vector3 ComesFrom(EffectCellInfo material) => NextStepAddMaterial.Instance.PlaceOf(material);

    // The row gets a copy, as it still reads its list while the board changes the original.
    public void ShowNext(List<EffectCellInfo> materials) => NextStepAddMaterial.Instance.SetNextStep([.. materials]);

    /// <summary>
    /// The visitor's part is saved only after a move. SaveArchiving2Config comes last, once the
    /// parts have been passed on.
    /// </summary>
    public void Save(bool isMove)
    {
        if (isMove)
            Session.SaveArchiving(ArchivingEnum.GameVisitor);

        Session.SaveArchiving(ArchivingEnum.Map);
        Session.SaveArchiving(ArchivingEnum.Cat);
        Session.SaveArchiving2Config(false);
    }

    public void Fail(int cause) => Session.FailedGame(cause);
}
