using System.Numerics;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>Clears the cafe for a single table with a guest, a cat and dishes, who then cheer or grieve over an outcome.</summary>
public sealed partial class TableStaging(CustomerCyc3D cafe)
{
    /// <summary>Values of <see cref="CameraMode"/>.</summary>
    public const int Normal = 1, Staged = 2;

    private const string Animators = "3d/Mesh/personAnim_1/";
    private const string DishPictures = "Cooking/cookingimg/侧面/";

    /// <summary>The height of the seat of the cat's chair.</summary>
    private const float CatSeat = 2.55f;

    public int CameraMode { get; private set; } = Normal;

    private SceneObject furnitureExtra => cafe.Object.Need("furnitureExtra");

    private BarCustomer3D? Guest => furnitureExtra.Find("cust")?.Get<BarCustomer3D>();

    private YardCat3D? Cat => furnitureExtra.Find("cat")?.Get<YardCat3D>();

    /// <summary>Takes people, cats and the cat tree out of the cafe.</summary>
    public void SetStoreTOMode2()
    {
        CameraMode = Staged;
        CustomerCyc3D.cyc3D?.Clear(guestsReturn: true);
        cafe.messageOn = false;
        MakeRoom(true);
    }

    /// <summary>Puts up the table.</summary>
    public void SetCameraMode2()
    {
        var table = cafe.World.Templates.Make("3d/Prefab/kafeiting1/zhuoyi6", furnitureExtra);
        Place(table, "zhuoyi", new Vector3(-42.55f, 0.5f, -7.23f), 30);
        var chair = table.Need("yizi6_2");
        chair.LocalPosition = new Vector3(-0.1f, 0, -0.8f);
        chair.LocalAngles = new Vector3(0, -100, 0);
    }

    public void CreatCustOnMode2(string customerId)
    {
        var guest = BarCustomer3D.Make(Cell.Number(customerId), BarCustomer3D.Regular, furnitureExtra);
        guest.customerCyc = cafe;
        guest.Halt();
        guest.SetqunziDynamicBone(false);
        Place(guest.Object, "cust", new Vector3(-45.11f, 0.53f, -5.8f), 110);
        guest.Body.Controller = Animators + (guest.gender == Person.Girl ? "custGirl2" : "custBoy2");
        guest.Body.SetBool("onChair", true);
        guest.Poses.custAni_face = cafe.World.Templates.Make("3d/Prefab/Char/Girl/face", guest.HeadPos.Need("Gaze")).Get<Animator>();
        guest.Poses.ani_wait(WaitModeOf(guest.Body.Object.Children[0].Name));
    }

    public void CreatCatOnMode2(string catId)
    {
        var cat = YardCat3D.Make(Cell.Number(catId), furnitureExtra, Vector3.Zero);
        cat.Legs.navAgentOff();
        cat.Activity.Pose();
        Place(cat.Object, "cat", new Vector3(-41.7f, 0.7f + CatSeat, -4.18f), -165);
        cat.Poses.catAni.Object.GetOrAdd<CatCycDD>().SetAnimatorController(AnimatorControllerEnum.BaTai);
    }

    /// <summary>Stands the picture of a coffee (1) or a pastry (2) on the table.</summary>
    public void CreatPlateOnMode2(int kind, string foodId)
    {
        if (kind is not (Dishes.Coffee or Dishes.Bread))
            return;

        var dish = new SceneObject(kind == Dishes.Bread ? "bread" : "cof");
        dish.SetParent(furnitureExtra, keepPlace: false);
        dish.LocalPosition = new Vector3(kind == Dishes.Bread ? 0.5f : -0.85f, 3.6f, -1);
        dish.LocalScale = new Vector3(0.3f, 0.4f, 0.3f);
        var picture = dish.Add<Sprite>();
        picture.Picture = GameFactory.GetAssetFactory().LoadSpriteResource(DishPictures, foodId);
        picture.Size = new Vector2(560, 420);
    }

    public void VectoryOnMode2()
    {
        Guest?.Poses.ani_vectory();
        Cat?.Poses.ani_vectory();
    }

    public void DefeatOnMode2()
    {
        Guest?.Poses.ani_defeat();
        Cat?.Poses.ani_defeat();
    }

    /// <summary>The way of waiting that belongs to a face: "face_girl_C" has the third one.</summary>
    private static int WaitModeOf(string face) => face.Split('_') is [_, _, [>= 'A' and <= 'E' and var letter], ..] ? letter - 'A' + 1 : 1;

    private static void Place(SceneObject thing, string name, Vector3 at, float yaw)
    {
        thing.Name = name;
        thing.Position = at;
        thing.Angles = new Vector3(0, yaw, 0);
    }

    /// <summary>Keeps everybody away from the cat tree while the table stands in its place.</summary>
    private void MakeRoom(bool isStaged)
    {
        cafe.Places.Pastimes.Allow(CustomerState.Order, !isStaged);
        cafe.Places.Pastimes.Allow(CustomerState.LookCatTree, !isStaged);
        furnitureExtra.GetOrAdd<NavigationBlocker>().Size = new Vector2(8, 6);
        furnitureExtra.Get<NavigationBlocker>()!.IsOn = isStaged;

        // A negative chance lets no cat climb, and remembers the number for later.
        if (CustomerCyc3D.cyc3D is { } cats)
            cats.catClimberPro = Math.Abs(cats.catClimberPro) * (isStaged ? -1 : 1);

        var furniture = MainView.sceneViewHolder.zodizi?.Find("Furniture")?.Children;
        furniture?.FirstOrDefault(piece => piece.Name.StartsWith("3_maomishu", StringComparison.Ordinal))?.ActiveSelf = !isStaged;
    }
}
