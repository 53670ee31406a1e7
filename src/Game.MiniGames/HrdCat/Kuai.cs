using System.Numerics;
using Engine;

namespace HrdCatScene;

/// <summary>A piece of furniture, or the cat. It slides freely along its length, and counts as standing on the nearest cell.</summary>
public sealed class Kuai
{
    private const float Lift = 8, SmallestStep = 1;
    private const int Steps = 5;
    private const float StepTime = 0.16f;

    /// <summary>From the goal to the plate in front of the door.</summary>
    private static readonly Vector2 wayToTheFish = new(0, -125);

    public readonly SceneObject obj;

    public Kuai(BlockPlace place, SceneObject board)
    {
        Place = place;
        obj = board.World.Templates.Make($"HrdCatScene/Prefabs/{place.Type}", board);
        obj.Name = $"{ID}";
        rectTrans.Offset = CellPosition;
        if (place.Type != KuaiType.kaiguan)
            Picture.Source = $"HrdCat/{place.Type}/{ID % 3}";

        Picture.Object.ScaleTo(1, 0.3f).From(new Vector3(0.7f, 0.7f, 1)).Ease(Ease.OutBack);
    }

    public BlockPlace Place { get; private set; }

    public int ID => Place.Id;

    public KuaiType GetKuaiType => Place.Type;

    public bool isSuo => Place.Type == KuaiType.suo;

    public Dirction GetDirction => Place.Dirction;

    public Vector2 GetKuaiPosition => rectTrans.Offset;

    public (int X, int Y) GetMeshPos => (Place.X, Place.Y);

    public Vector2 CellPosition => Utils.MeshPos2LocalPos(Place.X, Place.Y);

    /// <summary>Points from its first cell to its second.</summary>
    public Vector2 Axis => GetDirction == Dirction.Horizontal ? Vector2.UnitX : -Vector2.UnitY;

    public Image Picture => obj.Children[1].Get<Image>()!;

    private Rect rectTrans => obj.Rect!;

    /// <summary>Moves by what of the offset lies along the block. False if that is too little, or the block may not move.</summary>
    public bool Move(Vector2 offset)
    {
        float step = Vector2.Dot(offset, Axis);
        if (HrdCatDataProxy.Current is { passed: true } or { switchOpen: true } || MathF.Abs(step) <= SmallestStep)
            return false;

        rectTrans.Offset += Axis * step;
        var (x, y) = Utils.LocalPos2MeshPos(GetKuaiPosition);
        Place = Place with { X = x, Y = y };
        return true;
    }

    /// <summary>Puts the block on its cell at once, and lets its picture glide after it.</summary>
    public void Snap()
    {
        var from = GetKuaiPosition;
        Move(CellPosition - from);
        Picture.Object.Rect!.Offset += from - GetKuaiPosition;
    }

    /// <summary>The cat has reached the door: it waddles on to its fish.</summary>
    public void WalkOut()
    {
        Picture.Source = "HrdCat/cat/happy";
        Picture.Object.World.Templates.Make("Effects/Hearts", Picture.Object);
        Picture.Object.TurnTo(Vector3.Zero, StepTime).From(new Vector3(0, 0, 5)).Loop(Steps, LoopMode.PingPong);
        obj.SlideLocalTo(obj.LocalPosition.AsVector2() + wayToTheFish, Steps * StepTime).Ease(Ease.InOutSine);
    }

    public void ShowTouchesBegan() => Picture.Object.SlideLocalTo(rectTrans.Center + new Vector2(0, Lift), 0.06f);

    public void ShowTouchesEnd() => Picture.Object.SlideLocalTo(rectTrans.Center, 0.1f);
}
