using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>
/// The figure of a cat that helps in a level. A skill cat shows its power as a bar and the uses of its skill as a number; a talent cat
/// shows what its talent would bring.
/// </summary>
public sealed partial class cat : Component
{
    public static readonly string ResourcePath = "Prefabs/Cat/";

    private const float Size = 0.35f, Pulsed = 0.38f;
    private const string Appear = "cx", Leave = "tc", SkillRest = "dz1", TalentRest = "dz2", Act = "jn", Pull = "jn1";

    private const float InFront = -5, FarthestOfBoard = -5;

    private SceneObject? cat_node;

    /// <summary>The path of the cats' models, up to the cat's id.</summary>
    public string spineCat { get; set; } = "";

    [NotASetting]
    public bool isTalent { get; private set; }

    [NotASetting]
    public int Cat_Id { get; private set; }

    private string Rest => isTalent ? TalentRest : SkillRest;

    private Vector3 Paws => Object.Position - new Vector3(0, 0.5f, 0);

    public void initTalentcat(int CatId)
    {
        MakeModel(CatId);
        isTalent = true;
        HidePorcess();
    }

    /// <param name="CatMp">The power of a full bar.</param>
    /// <param name="mp">The power that the cat has.</param>
    /// <param name="skill">How often it can use its skill.</param>
    public void initcat(int CatId, int CatMp, int mp, int skill)
    {
        MakeModel(CatId);
        MakeBar(CatMp);
        SetMp(mp);
        SetSkill(skill);
    }

    /// <summary>Lets the cat appear.</summary>
    public void show()
    {
        if (cat_node != null)
            Run(Arrive(cat_node));
    }

    /// <param name="id">The skill.</param>
    /// <param name="param">The place on which it acts.</param>
    public void PlaySkill(int id, Vector3? param)
    {
        if (cat_node == null)
            return;

        cat_node.ScaleTo(new Vector3(Pulsed, Pulsed, 1), 0.2f).Ease(Ease.Linear);
        cat_node.ScaleTo(new Vector3(Size, Size, 1), 1.1f).Ease(Ease.OutElastic).After(0.33f);
        if ((PetSkillEnum)id is PetSkillEnum.Universal or PetSkillEnum.ColorBall or PetSkillEnum.PauseOrgan && param is { } target)
            Throw(target);

        Run(Ac(SkillRest, loop: true, 1, 1));
    }

    /// <summary>Plays a clip on the model after some seconds.</summary>
    /// <param name="dd">The seconds before the clip.</param>
    public IEnumerator Ac(string name, bool loop, float dd, float timeScale)
    {
        yield return Wait.Seconds(dd);
        cat_node?.Get<mao_d>()?.Play(name, loop, timeScale);
    }

    /// <inheritdoc cref="kScript.DestroyObj"/>
    public static void DestroyObj(SceneObject? obj, float time) => kScript.DestroyObj(obj, time);

    protected override void Created() => HideTalent();

    protected override void Tick()
    {
        // Talents don't help at the counter.
        if (Object.Parent?.LocalPosition.X < FarthestOfBoard)
            HideTalent();
    }

    private void MakeModel(int id)
    {
        Cat_Id = id;
        if (!World.Templates.Exists(spineCat + id))
            return;

        cat_node = World.Templates.Make(spineCat + id, Object);
        cat_node.LocalPosition = Vector3.Zero;
        cat_node.LocalScale = new Vector3(Size, Size, 1);
        cat_node.ActiveSelf = false;
    }

    private IEnumerator Arrive(SceneObject model)
    {
        qipao.GetOrAdd<Group>().Alpha = 0;

        // The dialog for choosing cats still covers the board for a moment.
        while (Zodizi.BaseDialog.DialogCount > 0)
            yield return null;

        model.ActiveSelf = true;
        yield return Ac(Appear, loop: true, 0, 1);
        if (!isTalent)
            qipao.FadeTo(1, 0.2f).Ease(Ease.Linear).After(1);

        yield return Ac(Rest, loop: true, 1, 1);
    }

    private void Throw(Vector3 target)
    {
        Run(Ac(Act, loop: false, 0, 1));
        Fly(Paws, target);
    }

    /// <summary>Lets a ball of wool fly over the board.</summary>
    private void Fly(Vector3 start, Vector3 end)
    {
        if (PlayGameFactory.GetAssetFactory().LoadPrefabResource(ResourcePath, "tw") is not { } toy)
            return;

        toy.SetParent(Object, keepPlace: false);
        GameUtility.SetAllChildLayer(toy, "Layer2");
        toy.Position = start with { Z = InFront };
        Vector3[] way = [start, new(start.X + (end.X - start.X) * 0.7f, start.Y + (end.Y - start.Y) * 0.5f, 0), end];
        toy.MoveAlong(Array.ConvertAll(way, point => Object.ToLocal(point with { Z = InFront })), 0.2f, curved: true)
            .Ease(Ease.OutCubic).After(0.1f);
        DestroyObj(toy, 1);
    }
}
