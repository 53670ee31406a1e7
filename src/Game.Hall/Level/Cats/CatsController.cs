using System.Numerics;
using ClientDefine.Editor;
using Engine;
using GameScene;
using KVX;
using static GameTypeEnum;

/// <summary>
/// The cats that help in a level: one with a skill, which is charged by compositions on the board, and one with a talent. They are chosen
/// before the level, sit beside the board, and move to the counter with the player.
/// </summary>
public sealed partial class CatsController : SingletonMonoScene<CatsController>, ILevelCats
{
    private const float BeforeSelection = 1;
    private const string NoCat = "0";
    private const int SkillPlace = 0, TalentPlace = 1;

    private static readonly Vector3 napAtCounter = new(-10.35f, -1.62f, -1);

    private static HexGrid Board => HexGrid.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;
    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>Whether the skill cat's bar was filled in this move. Further compositions of the move give it no power.</summary>
    [NotASetting]
    public bool IsFullPower { get; set; }

    /// <summary>The cats' places beside the board, the skill cat's first.</summary>
    [NotASetting]
    public Vector3[] CatPosition { get; } = [new(-2, -0.32f, 0), new(0.86f, -0.32f, 0)];

    /// <summary>The cats' places at the counter.</summary>
    [NotASetting]
    public Vector3[] CatPosition2 { get; } = [new(-12.3f, -1.3f, 0), new(-10.2f, -1.3f, 0)];

    public Template petPrefab { get; set; } = null!;

    /// <summary>The cat of the house. It naps beside the board when no cat helps.</summary>
    public SceneObject? Napping { get; set; }

    [NotASetting]
    public List<CatInfo> cats { get; } = [];

    /// <summary>The figures by the cats' ids.</summary>
    [NotASetting]
    public Dictionary<string, cat?> catDic { get; } = [];

    [NotASetting]
    public CatController? catSkill { get; private set; }

    [NotASetting]
    public CatController? catTalent { get; private set; }

    private static GameController Session => GameController.Instance;

    /// <summary>Of each kind, the first cat is the one that helps.</summary>
    private CatInfo? SkillCat => cats.Find(cat => cat.petType == (int)PetTypeEnum.Skill);

    private CatInfo? TalentCat => cats.Find(cat => cat.petType == (int)PetTypeEnum.Talent);

    protected override void Started()
    {
        // Outside a level this object is made on demand, and only answers questions.
        if (GameManager.Instance.CurrentSceneName != GameManager.LevelSceneName)
            return;

        if (Session.IsPlayByArchiving)
            InitCatsByArchiving();
        else if (IsShowSelectCat())
            After(BeforeSelection, LoadSelectCatsDialog);
        else
        {
            Napping?.ActiveSelf = true;
            Run(Visitors.InitVisitorAsync(0));
        }
    }

    /// <summary>Loads the cats that the player has chosen.</summary>
    public void LoadCats()
    {
        foreach (string id in (ChosenCats ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (GameRule.Cat.GetCatRow(id) is { } row)
                cats.Add(Prepare(row));
            else
                Log.Error($"No table knows the cat {id} that was chosen for the level");
        }

        MakeFigures();
        ResetCatSkillAndTalent4NewRound();
    }

    private static string? ChosenCats => Records.GameCache!.VisitOf(Session.GetGameType())?.barCats;

    internal static CatInfo Prepare(CatProperty row)
    {
        var info = new CatInfo
        {
            petId = row.id,
            petType = row.petType,
            name = GameRule.Cat.GetCatName(row.id),
            triggerType = row.triggerType,
            showIntroduction = row.showIntroduction,
        };
        if (row.petType == (int)PetTypeEnum.Talent)
        {
            info.petTalent = new() { talent = row.talent, talentValue = row.talentValue };
            if (row.triggerType == CountsDown)
                info.currentValue = 1;
        }
        else if (row.petType == (int)PetTypeEnum.Skill)
        {
            info.petSkill = new() { skill = row.Skill, skillPower = row.skillPower, currentSkillPower = FirstPowerOf(row.id) };
        }

        return info;
    }

    // The power with which a cat begins. Cats of a high level have some; in lessons all cats begin alike.
    private static int FirstPowerOf(string id)
    {
        if (Session.GetGameType() == GameAdvancedLevel || GameRule.Cat.GetOwnedCat(id) is not { } owned)
            return 0;

        return ClientDefineFunction.GetLevelInfo(owned).level?.sumCurrentSkillPower ?? 0;
    }

    private void MakeFigures()
    {
        foreach (var info in cats)
        {
            // A cat that was chosen for both places has one figure.
            if (!catDic.ContainsKey(info.petId))
                catDic.Add(info.petId, InitCat(info));
        }
    }

    /// <summary>Makes the figure of a cat. It stays hidden until the cat is shown.</summary>
    public cat? InitCat(CatInfo info)
    {
        if (PlayGameFactory.GetAssetFactory().LoadPrefabResource(cat.ResourcePath, "cat") is not { } made)
            return null;

        made.SetParent(Object, keepPlace: false);
        var figure = made.Get<cat>();
        int id = QVFW.Cell.Number(info.petId);
        if (info.petSkill is { } skill)
            figure?.initcat(id, skill.skillPower, skill.currentSkillPower, skill.skillCount);
        else if (info.petType == (int)PetTypeEnum.Talent)
            figure?.initTalentcat(id);

        made.ActiveSelf = false;
        return figure;
    }

    /// <summary>Restores the cats of a level that was left.</summary>
    public void InitCatsByArchiving()
    {
        LoadCatsByArchiving();
        ShowCat();
        Board.Run(Board.UpdatePetsSkillAsync(0, isStartSkill: false));
    }

    public void LoadCatsByArchiving()
    {
        if (Session.g_archiving?.catData is not { } left)
            return;

        // A copy, as the archive may hold the level's own list.
        CatInfo[] known = [.. left];
        cats.Clear();
        cats.AddRange(known);
        MakeFigures();
    }

    /// <summary>Shows the cats beside the board, and begins the day.</summary>
    public void ShowCat()
    {
        var shown = new List<CatInfo>();
        foreach (var info in cats)
        {
            bool hasSkill = info.petType == (int)PetTypeEnum.Skill;
            if (hasSkill && catSkill == null)
                ShowSkillCat(info);
            else if (!hasSkill && catTalent == null)
                ShowTalentCat(info);
            else
                continue;

            shown.Add(info);
        }

        Napping?.ActiveSelf = cats.Count == 0;
        if (shown.Count > 0)
        {
            var greeting = shown[RandomMethod.getRandomNum(0, shown.Count)];
            Audio.PlaySoundAsync(Rule.GetCatHappySound(QVFW.Cell.Number(greeting.petId)));
        }

        Run(Visitors.InitVisitorAsync(0));
        Run(ShowIntroductionIfNeeded());
    }

    private void ShowSkillCat(CatInfo info)
    {
        catSkill = Seat(info, SkillPlace);
        if (info.petSkill is { } skill && skill.currentSkillPower >= skill.skillPower)
            UpdatePower(skill.currentSkillPower, default, isProperty: false);
    }

    private void ShowTalentCat(CatInfo info)
    {
        catTalent = Seat(info, TalentPlace);
        if (Session.GetGameType() is NormalLevel or ChallengeLevel or HelpLevel && IsCanStartWork((int)PetTalentEnum.GetAllVisitorInfo))
            Hud.UpdateVisitorInfomationBarUI(true);
    }

    private CatController Seat(CatInfo info, int place)
    {
        var view = CreateCat();
        view.Object.LocalPosition = CatPosition[place];
        view.SetInfo(info);
        return view;
    }

    /// <summary>Makes the place of a cat, not its figure, which <see cref="InitCat"/> makes.</summary>
    public CatController CreateCat() => petPrefab.Make(Object).Get<CatController>()!;

    /// <summary>Moves the cats to the counter.</summary>
    public void ChangeScene()
    {
        catSkill?.HidePorcess();
        catSkill?.Object.LocalPosition = CatPosition2[SkillPlace];
        catTalent?.Object.LocalPosition = CatPosition2[TalentPlace];
        Napping?.LocalPosition = napAtCounter;
    }

    /// <summary>Starts or stops the search for a good move, which is then marked on the board.</summary>
    public void ShowHelp(bool show) => catTalent?.ShowHelp(show);

    protected override void Enabled() => GameCanvasController.OnExistGameEventHandler += OnReturnGame;

    protected override void Disabled() => GameCanvasController.OnExistGameEventHandler -= OnReturnGame;

    /// <summary>Called when the player leaves the level.</summary>
    public void OnReturnGame()
    {
        ShowHelp(false);
        StopRoutines();
    }

    /// <summary>The list of the level's cats itself, not a copy.</summary>
    public List<CatInfo> GetCatsInfoArhiving() => cats;

    /// <summary>The id of the first cat of a type; "" where there is none.</summary>
    /// <param name="type">A <see cref="PetTypeEnum"/>.</param>
    public string GetCatId(int type) => cats.Find(cat => cat.petType == type)?.petId ?? "";

    /// <summary>The id of the skill cat; "0" without one.</summary>
    public string GetCurrentSkillCatId() => SkillCat?.petId ?? NoCat;

    /// <inheritdoc cref="GetCurrentSkillCatId"/>
    public string GetCurrentTalentCatId() => TalentCat?.petId ?? NoCat;

    public int GetSkill(string catId) => cats.Find(cat => cat.petId == catId)?.petSkill?.skill ?? 0;

    public int GetTalent(string catId) => cats.Find(cat => cat.petId == catId)?.petTalent?.talent ?? 0;

    public SceneObject? GetSkillCatGameObject() => catSkill?.GetGameObject();
}
