using System.Collections;
using System.Numerics;
using Davo3VScene;
using Engine;
using KVX;
using QVFW;
using ShopCompetitionScene;

/// <summary>
/// The judging stage: a judge between what two contestants have brought. Its root holds a frame for each kind of model, and the
/// scene's object "position" the spots.
/// </summary>
public sealed class MatchCyc3D : HandHolder, IJudgeStage
{
    public const int Left = 1, Right = 2;

    private const string Dishes = "3d/Prefab/Tableware/cantingdaoju";
    private const string Cats = "3d/Prefab/Rig";
    private const string CatMovements = "3d/Mesh/catAnim_1/batai";
    private const string Sign = "3d/Prefab/zhuozipaizi/paizi";
    private const int Verdicts = 3;
    private const float VerdictTime = 5;

    private static readonly string[] judges = ["3d/Prefab/Char/Girl/new/jud1", "3d/Prefab/Char/Girl/jud1"];

    /// <summary>How the sign lies in the raised left hand; in the right one it is the mirror image.</summary>
    private static readonly (Vector3 Place, Vector3 Angles) raised = (new(0, -0.3f, 0.05f), new(180, 0, 0));

    public SceneObject JudgeRoot { get; private set; } = null!;

    public SceneObject objPosition { get; private set; } = null!;

    public SceneObject? judgeObj { get; private set; }

    public YardCat3D? Cat_Left { get; private set; }

    public YardCat3D? Cat_Right { get; private set; }

    public Animator? jud_ani { get; private set; }

    /// <summary>The paths of the templates by what the tables call the model.</summary>
    public Dictionary<string, string> dictCat { get; } = [];

    public Dictionary<string, string> dictZodizi { get; } = [];

    public Dictionary<string, string> dictFood { get; } = [];

    public Queue<JudgeInfo> judgeQuene { get; } = [];

    /// <summary>Verdicts since the last match began.</summary>
    [NotASetting]
    public int judgeIndex { get; set; }

    public bool isJudgeing { get; private set; }

    /// <summary>Lights and other effects, where the scene has them.</summary>
    private StageShow? Effects => Get<StageShow>();

    public void CreatCat(int catPlace, string catID)
    {
        var cat = CreatCatOnMode(catPlace, catID);
        if (catPlace == Left)
            Cat_Left = cat;
        else
            Cat_Right = cat;
    }

    public YardCat3D CreatCatOnMode(int catPlace, string catID)
    {
        var spot = SpotOf(catPlace, "cat");
        var frame = Object.Need("Frame_Cat");
        int model = dictCat.ContainsKey(catID) ? Cell.Number(catID) : 1;
        var cat = YardCat3D.Make(model, frame, Vector3.Zero, isPlayers: catPlace == Right);
        cat.Object.Position = spot.Position;
        cat.Object.Angles = spot.Angles;
        cat.catID = Cell.Number(catID);
        cat.Object.Name = "cat" + catID;
        cat.Activity.Pose();

        // It neither walks nor is touched here.
        cat.Legs.navAgentOff(false);
        cat.Get<BoxCollider>()?.IsOn = false;
        cat.Get<CatDrag>()?.IsOn = false;
        cat.Poses.catAni.Controller = CatMovements;
        cat.Poses.Ani_sitDown(CatPoses.Upright);
        Effects?.Welcome(cat.Object, catPlace);
        return cat;
    }

    public void CreatZodizi(int zodiziPlace, string zodiziID) => Serve(zodiziPlace, "zodizi", zodiziID, dictZodizi, "kafeibei1");

    public void CreateFood(int foodPlace, string foodID) => Serve(foodPlace, "food", foodID, dictFood, "taocha1");

    /// <param name="judgeID">There is one judge so far.</param>
    public void CreatJudge(string judgeID)
    {
        judgeObj?.DestroyNow();
        string template = Array.Find(judges, World.Templates.Exists) ?? judges[0];
        judgeObj = Put(template, objPosition.Need("Char_position"), JudgeRoot, "judge");
        jud_ani = judgeObj.Children[0].Get<Animator>();
    }

    public void Judge(int place, bool isCat) => Run(JudgeAnimation(place, isCat));

    /// <summary>The judge ponders, raises the sign on the winner's side and sits down again. A verdict during another is dropped.</summary>
    public IEnumerator JudgeAnimation(int place, bool isCat)
    {
        if (isJudgeing)
            yield break;

        isJudgeing = true;
        ShowVerdict(place, isCat);
        yield return Wait.Seconds(VerdictTime);
        Rest();
        isJudgeing = false;
        judgeIndex++;

        if (judgeQuene.TryDequeue(out var next))
            Run(JudgeAnimation(next.place, next.isCat));
        else if (judgeIndex >= Verdicts)
            Match3dMgr.Instance.IsJudgeFinish = true;
    }

    /// <summary>Puts a thing into the judge's hand in place of what it held.</summary>
    /// <param name="PosMode">1 for a raised hand.</param>
    /// <param name="bodyPart">1 for the left hand, 2 for the right.</param>
    public void CreatHandObj(string objName, int PosMode, int bodyPart)
    {
        string side = bodyPart switch { Left => "L", Right => "R", _ => "" };
        if (judgeObj?.FindDeep($"Tpose1 {side} Hand") is not { } hand)
            return;

        var held = Hold(hand, bodyPart, Sign, objName);
        (held.LocalPosition, held.LocalAngles) = PosMode != 1 ? default
            : bodyPart == Left ? raised
            : (raised.Place * new Vector3(-1, 1, 1), raised.Angles * new Vector3(1, -1, -1));
    }

    /// <summary>Clears away all that the contestants have brought. The judge stays.</summary>
    public void DestroyChild()
    {
        foreach (string frame in (string[])["Frame_Cat", "Frame_Zodizi", "Frame_Food"])
        {
            foreach (var model in Object.Need(frame).Children.ToArray())
                model.DestroyNow();
        }

        Effects?.Dim();
    }

    /// <summary>Nobody looks at the stage while other screens are open.</summary>
    public void ShowCamera(bool isShown) => Effects?.stageCamera.ActiveSelf = isShown;

    /// <summary>Two cats, and a verdict every few seconds.</summary>
    public void Test()
    {
        CreatJudge("1");
        CreatCat(Left, "1");
        CreatCat(Right, "2");
        Run(JudgeForEver());
    }

    protected override void Created()
    {
        JudgeRoot = Object.Need("Frame_Judge");
        Collect(dictCat, Cats, "cat");
        Collect(dictZodizi, Dishes, "kafeibei");
        Collect(dictFood, Dishes, "taocha");
    }

    protected override void Started()
    {
        objPosition = World.Find("position")!;
        CreatCat(Left, "1");
        CreatJudge("1");
    }

    private void Collect(Dictionary<string, string> models, string folder, string kind)
    {
        foreach (string path in World.Templates.List(folder))
        {
            string name = path[(path.LastIndexOfAny(['/', '\\']) + 1)..];
            if (name.Contains(kind, StringComparison.Ordinal))
                models.TryAdd(name[kind.Length..], path);
        }
    }

    private SceneObject SpotOf(int place, string kind) => objPosition.Need($"{(place == Left ? "L" : "R")}_{kind}_position");

    private void Serve(int place, string kind, string id, Dictionary<string, string> models, string usual)
    {
        var frame = Object.Need(kind == "food" ? "Frame_Food" : "Frame_Zodizi");
        var dish = Put(models.GetValueOrDefault(id, $"{Dishes}/{usual}"), SpotOf(place, kind), frame, kind + id);
        Effects?.Welcome(dish, place);
    }

    private SceneObject Put(string template, SceneObject spot, SceneObject frame, string name)
    {
        var made = World.Templates.Make(template, frame);
        made.Name = name;
        made.Position = spot.Position;
        made.Angles = spot.Angles;
        return made;
    }

    private void ShowVerdict(int place, bool isCat)
    {
        jud_ani?.SetTrigger("judge");
        jud_ani?.SetInt("winMode", place == Left ? 1 : 2);
        Effects?.Acclaim(place);
        if (!isCat)
            return;

        var (winner, loser) = place == Left ? (Cat_Left, Cat_Right) : (Cat_Right, Cat_Left);
        winner.Alive()?.Poses.ani_vectory();
        loser.Alive()?.Poses.ani_defeat();
    }

    private void Rest()
    {
        jud_ani?.SetTrigger("sit");
        jud_ani?.SetFloat("sitMode", 1);
        DesHandObj();
    }

    private IEnumerator JudgeForEver()
    {
        while (true)
        {
            yield return Wait.Seconds(3);
            ShowVerdict(Function.GetRandomNum(Left, Right), isCat: true);
            yield return Wait.Seconds(VerdictTime);
            Rest();
        }
    }
}
