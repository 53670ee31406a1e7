using System.Numerics;
using Engine;
using KVX;
using SkiaSharp;
using static KVX.ResourceManager;

namespace Review;

// The two seats at the bar, and below them the cats for the one that is chosen.
public sealed partial class CatSelectionDialog3
{
    private const int Columns = 4, FewestCells = 12;
    private const float SecondCatsDelay = 0.4f;
    private const byte Barred = 120, Missing = 153;

    private static readonly SKColor nameColor = new(0x6e, 0x42, 0x26), missingColor = new(157, 133, 119);

    private List<CatChoice.Offer> offers = [];
    private CatSkillDetailDialog? detail;
    private int slot;

    private GridView Cells => Ui.Need<GridView>("SelectScroll");

    /// <summary>Lets a cat come up behind the bar, each seat in its turn; nobody for "".</summary>
    /// <param name="slotIndex">Below 0 for a cat that sits there from the start.</param>
    public static void LoadCatHead(SceneObject point, string catId, int slotIndex)
    {
        var (head, paws) = (point.Need("1"), point.Need("2"));
        VantorFunction.DestroyChildsImmediate(head);
        VantorFunction.DestroyChildsImmediate(paws);
        point.ActiveSelf = catId.Length > 0;
        if (catId.Length == 0) return;
        AddPart(head, catId, "a", slotIndex);
        AddPart(paws, catId, "b", slotIndex);
        AddPart(paws, catId, "c", slotIndex);
    }

    /// <summary>The same with a cat in one piece, without the bar before it.</summary>
    public static void LoadDuCat(SceneObject point, string catId, int slotIndex)
    {
        float delay = point.Children.Count == 0 ? slotIndex * SecondCatsDelay : 0;
        VantorFunction.DestroyChildsImmediate(point);
        if (GameStore.LoadCatHeadAnimPrefab(catId) is { } head) Begin(head, point, slotIndex, delay);
    }

    private static void AddPart(SceneObject parent, string catId, string name, int slotIndex)
    {
        if (GameStore.LoadCatHeadAnimPrefab_body(catId, name) is not { } part) return;
        Begin(part, parent, slotIndex, Math.Max(slotIndex, 0) * SecondCatsDelay);
    }

    private static void Begin(SceneObject part, SceneObject parent, int slotIndex, float delay)
    {
        part.SetParent(parent, keepPlace: false);
        part.LocalScale = new Vector3(0.5f, 0.5f, 1);
        VantorFunction.ResetAllLayer(part, parent.Layer);
        var figure = part.Get<Skeleton>()!;
        if (slotIndex < 0)
        {
            figure.Play(0, "dz1", loop: true);
            return;
        }
        part.ActiveSelf = false;
        VantorFunction.Instance.After(delay, () =>
        {
            if (part.IsDestroyed) return;
            part.ActiveSelf = true;
            figure.Play(0, "cx", loop: false);
            figure.Queue(0, $"dz{slotIndex + 1}");
        });
    }

    private SceneObject Seat(int index) => Ui.Need($"Cat/c{index + 1}");

    private void ShowSlots()
    {
        foreach (int index in (int[])[CatChoice.SkillSlot, CatChoice.TalentSlot])
        {
            Seat(index).Get<Button>()!.Clicked.Add(() => OnTopCatClick(index));
            SetTopCatHead(index);
        }
        var news = Seat(CatChoice.TalentSlot).Need("icon_new");
        news.ActiveSelf = CatChoice.HasNewTalent;
        news.ScaleTo(1, 0.4f).From(0).Ease(Ease.OutBack).After(0.3f);
        ShowOffers(CatChoice.SkillSlot);
    }

    private void SetTopCatHead(int index)
    {
        Seat(index).Need("img").ActiveSelf = choice.Cats[index].Length == 0;
        LoadCatHead(Seat(index).Need("AnimCat"), choice.Cats[index], index);
        OkButton.Interactive = choice.IsComplete;
    }

    private void OnTopCatClick(int index)
    {
        Seat(CatChoice.TalentSlot).Need("icon_new").ActiveSelf = false;
        CatChoice.MarkAllAsSeen();
        ShowOffers(index);
        PulseLabel();
    }

    private void PulseLabel() => Seat(slot).Need("label").ScaleTo(1.2f, 0.2f).From(1).Loop(2, LoopMode.PingPong);

    private void ShowOffers(int index)
    {
        (slot, offers) = (index, choice.Offers(index));
        Ui.Need("Cat/arrow").MoveXTo(Seat(index).LocalPosition.X, 0.2f).Ease(Ease.OutQuad);
        Cells.Show(Math.Max(FewestCells, ((offers.Count / Columns) + 1) * Columns), FillCell);
    }

    private void FillCell(ListRow row)
    {
        var cell = row.Object.Need("cat");
        cell.ActiveSelf = row.Index < offers.Count;
        if (row.Index >= offers.Count) return;
        var offer = offers[row.Index];
        var picture = cell.Need<Image>("img");
        picture.Picture = GameStore.LoadCatHeadPicture2(offer.Id);
        picture.Tint = SKColors.White.WithAlpha(offer.IsBarred ? Barred : offer.IsOwned ? byte.MaxValue : Missing);
        var name = cell.Need<Text>("name/Text");
        name.Text = GameRule.Cat.GetCatName(offer.Id) + (offer.IsOwned ? "" : "(未拥有)");
        name.Tint = offer.IsOwned ? nameColor : missingColor;
        cell.Need<Group>("name").Alpha = offer.IsBarred ? 0.5f : 1;
        cell.Need("recommend").ActiveSelf = offer.IsPraised;
        cell.Need("disable").ActiveSelf = offer.IsBarred;
        cell.Need("icon_selected1").ActiveSelf = choice.Cats[CatChoice.SkillSlot] == offer.Id;
        cell.Need("icon_selected2").ActiveSelf = choice.Cats[CatChoice.TalentSlot] == offer.Id;
        var touch = ButtonEvent.Get(cell);
        touch.OnClick(() => OnCatItemClick(offer));
        touch.OnLongPressDown(() => ShowDetail(offer.Id));
        touch.OnLongPressUp(() => detail.Alive()?.Dismiss());
    }

    private void OnCatItemClick(CatChoice.Offer offer)
    {
        if (offer.IsBarred) return;
        AudioManager.Instance.PlaySoundAsync(GameScene.Rule.GetCatComeSound(QVFW.Cell.Number(offer.Id)));
        if (!offer.IsOwned) return;
        PulseLabel();
        if (choice.Cats.Contains(offer.Id)) return;
        choice.Cats[slot] = offer.Id;
        SetTopCatHead(slot);
        Cells.Refresh();
    }

    private void ShowDetail(string catId)
    {
        detail = DialogManager.Instance.ShowCatSkillDetailDialog();
        detail.SetView(catId);
        var finger = World.Input.Position - (World.Screen / 2);
        detail.SetOffset(finger.X, finger.Y);
    }
}
