using System.Numerics;
using Engine;
using Gloabal;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>Lets harvested goods fly into the player's bag. The end is reported also when the flight is cut short.</summary>
public sealed class harvestfly : Component
{
    private const int Most = 10;
    private const float Pause = 0.1f;
    private const float FlightTime = 0.55f;
    private const float TextTime = 0.9f;
    private const float BoxTime = 0.35f;

    private static readonly Vector2 insideCorner = new(420, -520);

    private readonly List<SceneObject> made = [];
    private Action? refresh;
    private bool isFlying;

    public void SetCallBackRefresh(Action handler) => refresh = handler;

    /// <param name="items">Ids of cooking materials with commas between them; one that comes twice counts twice.</param>
    public void playHarvest(Vector3 start, string items)
    {
        string[] ids = items.Split(',', StringSplitOptions.RemoveEmptyEntries);
        var rows = ProxyCollection.cookingMaterialSourceProxy;
        Fly([.. ids.Take(Most).Select(id => (start, id))], GoodsBigType.CookingMaterial,
            [.. ids.CountBy(id => id).Select(id => $"{rows.GetData(id.Key)?.name}+{id.Value}")]);
    }

    /// <param name="kinds">The kind of each fish, by the number of its money.</param>
    public void playHarvest2(IReadOnlyList<Vector3> starts, IReadOnlyList<string> kinds, long amount) =>
        Fly([.. starts.Zip(kinds)], GoodsBigType.Money, [$"小鱼干+{amount}"]);

    protected override void Disabled() => End();

    private void Fly((Vector3 From, string Id)[] items, GoodsBigType type, string[] gains)
    {
        End();
        isFlying = true;
        var box = ShowBox();

        foreach (var from in items.Select(item => item.From).Distinct())
        {
            var dust = World.Templates.Make("Effects/StarBurst", Object);
            dust.Position = from;
            made.Add(dust);
        }

        for (int i = 0; i < items.Length; i++)
        {
            var item = Copy("item", items[i].From);
            item.Get<Image>()!.Picture = Rule.LoadGoodsSpriteById(type, items[i].Id);
            item.MoveTo(box.Position, FlightTime).After(i * Pause).Ease(Ease.InBack).Then(() => item.ActiveSelf = false);
        }

        for (int i = 0; i < gains.Length; i++)
        {
            var gain = Copy("gain", items.Length > 0 ? items[0].From : box.Position).Get<Text>()!;
            gain.Text = gains[i];
            gain.Object.LocalPosition += new Vector3(0, 70 * (i + 1), 0);
            gain.Object.MoveYTo(gain.Object.LocalPosition.Y + 90, TextTime);
            gain.FadeTo(0, TextTime).Ease(Ease.InQuad);
        }

        After(items.Length * Pause + FlightTime, () => box.PunchScale(new Vector3(0.25f), BoxTime).Then(End));
    }

    // The bag may lie beyond the edge of the screen, with the drawer that holds it; then it looks in for the harvest.
    private SceneObject ShowBox()
    {
        var box = Object.Need("box");
        box.LocalPosition = Vector3.Zero;
        box.ActiveSelf = true;
        if (World.DrawOrder.CenterOnScreen(box) == null && Object.GetAbove<Canvas>() is { } canvas)
            box.Position = canvas.Object.ToWorld(new Vector3(insideCorner, 0));

        return box;
    }

    private SceneObject Copy(string name, Vector3 at)
    {
        var copy = Object.Need(name).Clone(Object);
        copy.ActiveSelf = true;
        copy.Position = at;
        made.Add(copy);
        return copy;
    }

    private void End()
    {
        if (!isFlying)
            return;

        isFlying = false;
        made.ForEach(thing => thing.Destroy());
        made.Clear();
        Object.Need("box").ActiveSelf = false;
        refresh?.Invoke();
    }
}
