using Engine;
using GameScene;
using static GameScene.CookingToolEnum;
using static PlayGameResourceAsset;

namespace GameScene
{
    /// <summary>The lines that are said for some tools in a lesson at the counter.</summary>
    [Serializable]
    public class CookingGuideData
    {
        public List<CookingGuideStepInfo> datas = [];
    }

    [Serializable]
    public class CookingGuideStepInfo
    {
        /// <summary>The tools for which the lines are said, as numbers of <see cref="CookingToolEnum"/>.</summary>
        public List<int> cookingTool = [];
        public List<string> lines = [];

        /// <summary>The lines for a player who learns a drink, where nobody pays. Empty when the usual lines fit.</summary>
        public List<string> linesOfDrink = [];
    }
}

/// <summary>One cup of the order in a lesson at the counter.</summary>
public sealed class CookingGuideStep
{
    public CookingToolEnum cupType;
    public string guideInfo = ""; // a letter for each tool
}

/// <summary>The steps of a lesson at the counter. They lead from tool to tool and cup to cup, as the visitor has ordered.</summary>
public sealed class CookingGuideHelper : GuideHelper
{
    private const string Station = "OperatorStation";

    private readonly List<List<CookingToolEnum>> cookingGuideStepList = [];
    private readonly CookingGuideData? cookingGuideData;
    private int cupIndex;

    public CookingGuideHelper(int level, List<CookingGuideStep>? steps) : base(level, steps)
    {
        if (GetGuideData(level) is { Length: > 0 } text)
            cookingGuideData = ObjectJson.Read<CookingGuideData>(text);
        if (steps != null)
            InitCookingGuide(steps);
    }

    private List<CookingToolEnum>? Cup => cookingGuideStepList.ElementAtOrDefault(cupIndex);

    /// <summary>The tool for a letter of a recipe.</summary>
    public static CookingToolEnum TransCookingTool(string? letter) => letter switch
    {
        "a" => CookingToolEnum.Zodizi,
        "b" => WhiteSugar,
        "c" => IceCube,
        "d" => Tea,
        "e" => Chocolate,
        "f" => Icecream,
        "g" => Caramel,
        "x" => Straw,
        "y" => PlasticSpoon,
        "z" => SteelSpoon,
        _ => None,
    };

    public void InitCookingGuide(List<CookingGuideStep> steps)
    {
        cookingGuideStepList.Clear();
        foreach (var step in steps)
        {
            List<CookingToolEnum> tools = [.. step.guideInfo.Select(letter => TransCookingTool($"{letter}"))];
            foreach (var tool in tools)
                Log.Debug($"{tool}");

            cookingGuideStepList.Add([ZodiziPot, Enum.Parse<CookingToolEnum>(step.cupType + "Factory"),
                PapaerCupArea, .. tools, Formula, step.cupType, MoneyTip]);
        }
    }

    public override string GetGuideData(int level) =>
        GameGuideHelper.ReadTable(ConfigLevel_Path, ConfigLevel_CookingGuideLevel_File + level);

    public override void UpdateGuideStep()
    {
        m_guideStep++;
        if (Cup is not { } tools || m_guideStep < tools.Count)
            return;

        m_guideStep = 0;
        cupIndex++;
    }

    public override bool IsGuideEnd() => IsCookingGuideEnd();

    public bool IsCookingGuideEnd() => Cup is not { } tools || m_guideStep >= tools.Count;

    public override bool IsLastStep() => cupIndex == cookingGuideStepList.Count - 1 && m_guideStep == Cup!.Count - 1;

    public override object? GetGuideInfo(int step) => GetCookingGuideTool(step);

    public CookingToolEnum GetCookingGuideTool(int step) => Cup?.ElementAtOrDefault(step) ?? None;

    /// <summary>The lines for a tool.</summary>
    public List<string> GetGuideLine(CookingToolEnum tool)
    {
        if (cookingGuideData?.datas.Find(group => group.cookingTool.Contains((int)tool)) is not { } said)
            return [];

        bool isDrink = GameController.Instance.GetGameType() == GameTypeEnum.UnlockZodiziLevel && said.linesOfDrink.Count > 0;
        return [.. isDrink ? said.linesOfDrink : said.lines];
    }

    public override void GetCookingGuideShow(out SceneObject? startObject, out SceneObject? endObject, out List<string>? guideLines)
    {
        var tool = GetCookingGuideTool(m_guideStep);
        guideLines = GetGuideLine(tool);

        var counter = World.Current.Find("CookingArea");
        var station = counter?.Find(Station);
        (startObject, endObject) = tool switch
        {
            Straw or PlasticSpoon or SteelSpoon => (counter?.Find($"DrinkTool/{tool}"), CupOn(station)),
            >= Cup1 and <= PaperCup4 => (station?.GetAllBelow<CookingCup>().Find(cup => cup.Name.Contains($"{tool}"))?.Object,
                VisitorsController.Instance.GetVisitorGameObject(true)),
            >= Cup1Factory and <= PaperCup4Factory => (counter?.Find($"{tool}".Replace("Factory", "")), station),
            Formula => Same("FormulaButton"),
            PapaerCupArea => Same("PaperCupArea"),
            ZodiziPot => Same("Zodizi"),
            MoneyTip => Same("MoneyTip"),
            _ => (counter?.Find($"{tool}"), CupOn(station)),
        };

        (SceneObject?, SceneObject?) Same(string name) => (counter?.Find(name), counter?.Find(name));
    }

    private static SceneObject? CupOn(SceneObject? station) => station?.GetBelow<CookingCup>()?.Object;
}
