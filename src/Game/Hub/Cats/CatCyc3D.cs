/*
 * Holds a list of the player's cats, each entry with a cat's number and, where one stands in the
 * scene, its figure. ReloadCat fills the list from the bag, and MoveAndAction looks up an entry by
 * number and hands the figure its walk and its states. Closing destroys the figures but leaves the
 * entries, so a figure is checked with Alive() before use; opening empties the list and builds it
 * anew. While isTakenDown is set, a new cat gets an entry without a figure.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;

/// <summary>Keeps the player's cats: some rest in the cafe, and a guide sends its own to eat, play and work.</summary>
public sealed class CatCyc3D : Component, ICatDirector
{
    public const string Template = "3d/Prefab/Rig/cat";

    private const float Reach = 1.7f;

    private static readonly Vector3[] bowl_Position = [new(-10.2f, 0, -8), new(-13.8f, 0, -8)];

    /// <summary>
    /// A cat's index in cat_list chooses its place here, so the order of the bag decides who rests
    /// where. From the fifth cat on, Rest makes no figure.
    /// </summary>
    private static readonly (Vector3 At, float Yaw, string Pose)[] restingPlaces =
    [
        (new(-40.5f, 0.51f, -5), 160, "sit"),
        (new(-46, 0.51f, 2.5f), 140, "stand"),
        (new(-62, 0.51f, 3), 200, "sit"),
        (new(-78, 0.51f, 4), 170, "stand"),
    ];

    private readonly List<CatData> cat_list = [];
    private bool isTakenDown;

    private static CustomerCyc3D? customerCyc => MainView.sceneViewHolder.cafe;

    private static bool IsGuiding => customerCyc is { guiding: not GuideType.None };

    public void ReloadCat(int mode)
    {
        foreach (var owned in ProxyCollection.bagProxy.data!.ownedCat.datas)
        {
            int id = Cell.Number(owned.id);
            // Cats already listed keep their entry and index, so a reload only appends those that
            // are new.
            if (cat_list.Exists(cat => cat.id == id)) continue;
            cat_list.Add(new CatData(id, isTakenDown ? null : Rest(id, cat_list.Count)));
        }
    }

    public void UIOpen(int mode)
    {
        if (IsGuiding) return;
        customerCyc?.UIOpen(mode);
        CloseStore();
    }

    public void UIClose(int mode)
    {
        // Without isTakenDown a second close would put new figures beside living ones, as
        // OpenStore clears the list without destroying them.
        if (IsGuiding || !isTakenDown) return;
        OpenStore();
        customerCyc?.UIClose(mode);
        KVX.Rule.CalculateIncome.UpdateEarningsStampTime2(KVX.Rule.CalculateIncome.UpdateIncomeMode.HangUp);
    }

    public void ChangeStore()
    {
        CloseStore();
        OpenStore();
    }

    /// <summary>Lets the cat of a guide stand for the player's own with its number, so that orders reach it.</summary>
    public void Cat_DataGuide(YardCat3D cat)
    {
        if (cat_list.FindIndex(known => known.id == cat.catID) is >= 0 and var place)
        {
            // The player's own figure goes, but the index stays, and with it the resting place.
            cat_list[place].obj.Alive()?.Object.Destroy();
            cat_list[place] = new CatData(cat.catID, cat);
        }
    }

    /// <param name="target">Which bowl or toy, counted from 0.</param>
    public void MoveAndAction(int catID, CatAct action, int target)
    {
        int place = cat_list.FindIndex(known => known.id == catID);
        // An order to an unknown cat, or to one without a living figure, is dropped silently.
        if (place < 0 || cat_list[place].obj.Alive() is not { } cat) return;
        switch (action)
        {
            case CatAct.Eat:
                cat.MoveAndAct(bowl_Position[target] + new Vector3(0, 0, Reach), 180, CatState.ComeToEat, CatState.Eat);
                break;
            case CatAct.Play:
                // A missing toy makes the whole sum null, and the cat then plays where it stands.
                var beside = ToyAt(target)?.Position + new Vector3(-Reach, 0, 0);
                cat.MoveAndAct(beside ?? cat.Object.Position, 120, CatState.ComeToPlay, CatState.PlayToy);
                break;
            case CatAct.WorkOrRest:
                // The remainder matters for a guide's cat that stands in for a later entry: index
                // 5 gives 5 % 4 = 1, the second place.
                var (at, yaw, _) = restingPlaces[place % restingPlaces.Length];
                cat.MoveAndAct(at, yaw, CatState.ComeToChangeView, CatState.None);
                break;
        }
    }

    /// <summary>The cats are glad to be needed, and those in the yard come in.</summary>
    public void CatDesign_PutCatWork_Guide()
    {
        foreach (var (id, obj) in cat_list)
        {
            if (obj.Alive() is not { } cat) continue;
            cat.ShowHearts();
            // A cat already on its way in has this state and is not sent again.
            if (cat is { IsInYard: true, actionState: not CatState.ComeToChangeView })
            {
                MoveAndAction(id, CatAct.WorkOrRest, 0);
            }
        }
    }

    protected override void Started() => ReloadCat(1);

    private void OpenStore()
    {
        isTakenDown = false;
        cat_list.Clear();
        ReloadCat(1);
    }

    private void CloseStore()
    {
        isTakenDown = true;
        foreach (var cat in cat_list) cat.obj.Alive()?.Object.Destroy();
    }

    // Toys are called by the number of their kind; the other children help to place them.
    private SceneObject? ToyAt(int index) => Object.Need("Frame_Toy").Children.Where(toy => char.IsAsciiDigit(toy.Name[0])).ElementAtOrDefault(index);

    private YardCat3D? Rest(int id, int place)
    {
        if (place >= restingPlaces.Length || !World.Templates.Exists(Template + id)) return null;
        var (at, yaw, pose) = restingPlaces[place];
        var cat = World.Templates.Make(Template + id, Object.Need("Frame_Cat")).Add<YardCat3D>();
        cat.catID = id;
        cat.StandAt(new Spot(at, yaw));
        // Else they would all breathe as one.
        cat.Act(pose, from: yaw / 360);
        return cat;
    }

    private readonly record struct CatData(int id, YardCat3D? obj);
}
