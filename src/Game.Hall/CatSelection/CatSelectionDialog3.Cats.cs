/*
 * Handles the choice of cats for the two seats. A tap on a seat stores it in selectedSlot and
 * lists its offers; a tap on a cat then writes the id into choice.Cats for that seat, after which
 * the seat, the OK button, the hint and the cells are brought up to date from it. Holding a seat
 * or a cell opens a card, kept in detail so that letting go can close it. Nothing here saves the
 * chosen ids.
 */
using System.Numerics;
using Engine;
using KVX;
using SkiaSharp;
using static KVX.ResourceManager;

namespace Review;

// The two seats at the bar, and below them the cats to choose from for the selected seat.
public sealed partial class CatSelectionDialog3
{
    private const int Columns = 4, FewestCells = 12;
    private const float SecondCatsDelay = 0.4f;

    // Longer than usual, or an unhurried tap would explain the cat and not choose it.
    private const float SecondsToExplain = 0.4f;
    /// <summary>
    /// Alpha values out of 255: a barred cat is drawn at about 47 percent, one the player doesn't
    /// own at 60.
    /// </summary>
    private const byte Barred = 120, Missing = 153;

    private static readonly SKColor nameColor = new(0x6e, 0x42, 0x26), missingColor = new(157, 133, 119);

    private List<CatChoice.Offer> offers = [];
    private CatSkillDetailDialog? detail;
    private int selectedSlot;

    private static AudioManager Audio => AudioManager.Instance;

    private GridView Cells => Ui.Need<GridView>("SelectScroll");

    /// <summary>
    /// Call this once for a dialog, as each call adds another click handler to both seats.
    /// </summary>
    private void LoadTopBarCat()
    {
        foreach (int slot in (int[])[CatChoice.SkillSlot, CatChoice.TalentSlot])
        {
            Seat(slot).Get<Button>()!.Clicked.Add(() => OnTopCatClick(slot));
            // Passes a function and not the id, because the seat's cat can change after this is
            // set up.
            ExplainOnLongPress(Seat(slot), () => choice.Cats[slot]);
            SetTopCatHead(slot);
        }
    }

    private SceneObject Seat(int slot) => Ui.Need($"Cat/c{slot + 1}");

    private void SetTopCatHead(int slot)
    {
        // The placeholder picture and the cat exclude each other: LoadCatHead hides its point for
        // the same empty id that shows this one.
        Seat(slot).Need("img").ActiveSelf = choice.Cats[slot].Length == 0;
        LoadCatHead(Seat(slot).Need("AnimCat"), choice.Cats[slot], slot);
    }

    /// <summary>Lets a cat appear behind the bar. The second seat's cat comes a little later; with "" the seat stays empty.</summary>
    /// <param name="slotIndex">The number of the seat, or below 0 to show the cat at once.</param>
    public static void LoadCatHead(SceneObject point, string catId, int slotIndex)
    {
        var head = point.Need("1");
        var paws = point.Need("2");
        // The old parts must go first, or the previous cat would stay behind the new one. This
        // also destroys parts that still wait for their delay in AnimCat.
        VantorFunction.DestroyChildsImmediate(head);
        VantorFunction.DestroyChildsImmediate(paws);
        point.ActiveSelf = catId.Length > 0;
        if (catId.Length > 0)
            LoadDuCat2(head, paws, catId, slotIndex);
    }

    private static void LoadDuCat2(SceneObject head, SceneObject paws, string catId, int slotIndex)
    {
        _CreateDuCat(head, catId, "a", slotIndex);
        _CreateDuCat(paws, catId, "b", slotIndex);
        _CreateDuCat(paws, catId, "c", slotIndex);
    }

    private static void _CreateDuCat(SceneObject parent, string catId, string name, int slotIndex)
    {
        // A part without a prefab is left out, and the cat's other parts still appear.
        if (GameStore.LoadCatHeadAnimPrefab_body(catId, name) is not { } part)
            return;

        Lay(part, parent);

        // Seat 0 starts after 0 seconds and seat 1 after 0.4. A negative number skips both the
        // delay and the entrance clip.
        if (slotIndex < 0)
            part.Get<Skeleton>()!.Play(0, "dz1", loop: true);
        else
            AnimCat(part, slotIndex, slotIndex * SecondCatsDelay);
    }

    private static SceneObject Lay(SceneObject part, SceneObject parent)
    {
        part.SetParent(parent, keepPlace: false);
        part.LocalScale = new Vector3(0.5f, 0.5f, 1);
        VantorFunction.ResetAllLayer(part, parent.Layer);
        return part;
    }

    private static void AnimCat(SceneObject part, int slotIndex, float delay)
    {
        part.ActiveSelf = false;
        VantorFunction.Instance.After(delay, () =>
        {
            // The seat may have been given another cat during the delay, which destroys this part
            // while the timer still runs.
            if (part.IsDestroyed)
                return;

            part.ActiveSelf = true;
            var figure = part.Get<Skeleton>()!;
            figure.Play(0, "cx", loop: false);
            // Seat 0 goes on with "dz1", seat 1 with "dz2".
            figure.Queue(0, $"dz{slotIndex + 1}");
        });
    }

    private void MoveSelectArrow(int slot)
    {
        var arrow = Ui.Need("Cat/arrow");
        AnimationUtil.UpDownAnimation(arrow, 20, 0.5f, clearExisting: true);
        // Moves X only, so that the up-and-down animation keeps control of the height.
        arrow.MoveXTo(Seat(slot).LocalPosition.X, 0.2f).Ease(Ease.OutQuad);
    }

    /// <summary>Lists the cats for a seat. The last row is filled with empty cells.</summary>
    private void FilterPrepareCats3(int slot)
    {
        // Both fields are set before the grid and the hint are built, as the row callback and Hint
        // read them. A later Cells.Refresh uses them too.
        selectedSlot = slot;
        offers = choice.Offers(slot);
        // Rounds up to whole rows of 4, with at least 12 cells: 5 offers give 12 and 13 give 16.
        // An exact multiple gets a further empty row, so 12 also give 16.
        Cells.Show(Math.Max(FewestCells, ((offers.Count / Columns) + 1) * Columns), row =>
        {
            var cell = row.Object.Need("cat");
            cell.ActiveSelf = row.Index < offers.Count;
            if (cell.ActiveSelf)
                SetCatItemInfo(cell, offers[row.Index]);
        });
        Ui.Write("img_toast", Hint());
    }

    /// <summary>Says why cats are locked, if some are, and what is missing for the level to begin.</summary>
    private string Hint()
    {
        if (!offers.Exists(offer => offer.IsBarred))
        {
            // Where one cat is enough, an incomplete choice can only mean that the skill seat is
            // empty.
            return choice.IsComplete ? SkillOfOnlyCat() ?? "长按猫咪，看看它的本领"
                : choice.NeedsTwo ? "两个位子都坐上猫咪，才能开始"
                : "先请一只猫咪坐上主动技的位子";
        }

        // Only skill cats can be recommended, so when the level prescribes its cats, every talent
        // offer is barred.
        if (selectedSlot == CatChoice.TalentSlot)
            return "这一关不带被动技猫咪，这里空着就好";

        var wanted = offers.Where(offer => !offer.IsBarred).Select(offer => GameRule.Cat.GetCatName(offer.Id));
        return $"这一关点名要{string.Join('、', wanted)}，带锁的先歇着";
    }

    /// <summary>What the cat of the selected seat does, if no other one could sit there. Otherwise the player compares them.</summary>
    private string? SkillOfOnlyCat() => offers is [{ IsOwned: true } only]
        ? $"{GameRule.Cat.GetCatName(only.Id)}：{GameRule.Cat.GetCatRow(only.Id)!.skillDescript}"
        : null;

    private void SetCatItemInfo(SceneObject cell, CatChoice.Offer offer)
    {
        var picture = cell.Need<Image>("img");
        picture.Picture = GameStore.LoadCatHeadPicture2(offer.Id);

        byte seen = offer.IsOwned ? byte.MaxValue : Missing;
        // Barred offers are always owned, since an unowned cat is listed only if recommended, and
        // recommended ones are never barred.
        picture.Tint = SKColors.White.WithAlpha(offer.IsBarred ? Barred : seen);

        var name = cell.Need<Text>("name/Text");
        name.Text = GameRule.Cat.GetCatName(offer.Id) + (offer.IsOwned ? "" : "(未拥有)");
        name.Tint = offer.IsOwned ? nameColor : missingColor;
        cell.Need<Group>("name").Alpha = offer.IsBarred ? 0.5f : 1;
        cell.Need("recommend").ActiveSelf = offer.IsPraised;
        cell.Need("disable").ActiveSelf = offer.IsBarred;
        cell.Need("icon_selected1").ActiveSelf = choice.Cats[CatChoice.SkillSlot] == offer.Id;
        cell.Need("icon_selected2").ActiveSelf = choice.Cats[CatChoice.TalentSlot] == offer.Id;

        ExplainOnLongPress(cell, () => offer.Id).OnClick(() => OnCatItemClick(offer));
    }

    /// <summary>Lets a cat's card be seen while the cat is held.</summary>
    /// <param name="cat">Finds the cat's id, or "" when there is none.</param>
    private ButtonEvent ExplainOnLongPress(SceneObject place, Func<string> cat)
    {
        var touch = ButtonEvent.Get(place);
        touch.delay = SecondsToExplain;
        touch.OnLongPressDown(() =>
        {
            // The id is looked up at the moment of the press, and an empty seat opens no card.
            if (cat().Length > 0)
                ShowDetail(cat());
        });
        // Letting go may come when no card was opened or it is already gone, hence the check.
        touch.OnLongPressUp(() => detail.Alive()?.Dismiss());
        return touch;
    }

    private void ShowNewIcon(bool isShown)
    {
        var news = Seat(CatChoice.TalentSlot).Need("icon_new");
        news.ActiveSelf = isShown && CatChoice.CountNewTalentCat() > 0;
        if (news.ActiveSelf)
            AnimationUtil.PopAnimation(news, 0.3f);
    }

    private void CheckOkButtonState()
    {
        OkButton.Interactive = choice.IsComplete;
        Ui.Write("img_toast", Hint());
    }

    /// <summary>
    /// A tap on either seat marks all new cats as seen, not just those of that seat.
    /// </summary>
    private void OnTopCatClick(int slot)
    {
        AnimLableScale(slot);
        ShowNewIcon(false);
        CatChoice.MarkAllAsSeen();
        MoveSelectArrow(slot);
        FilterPrepareCats3(slot);
    }

    private void AnimLableScale(int slot)
    {
        // Slots are 0 and 1, so 1 - slot is the other seat. Its label may be stopped halfway
        // through scaling and is therefore set back to full size.
        var other = Seat(1 - slot).Need("label");
        AnimationUtil.StopItween(other);
        other.LocalScale = Vector3.One;
        AnimationUtil.ScaleAnimation(Seat(slot).Need("label"), 0.8f);
    }

    private void OnCatItemClick(CatChoice.Offer offer)
    {
        if (offer.IsBarred)
            return;

        PlayCatSound(offer.Id);
        if (!offer.IsOwned)
        {
            // An unowned cat only replaces the hint with the way to get it; the choice stays as it
            // was.
            Ui.Write("img_toast", WayTo(offer.Id));
            return;
        }

        AnimLableScale(selectedSlot);
        // Checks both seats, so a cat already sitting at either one isn't seated again.
        if (choice.Cats.Contains(offer.Id))
            return;

        // Must come before the calls below, which all read the choice.
        choice.Cats[selectedSlot] = offer.Id;
        SetTopCatHead(selectedSlot);
        CheckOkButtonState();
        Cells.Refresh();
    }

    private static string WayTo(string catId)
    {
        var cat = PetShopOffer.Of(catId, ClientDefine.PetShopGoodsType.cat);
        return $"{cat.name}还在宠物店，攒够 {cat.price} 颗星星就能接它回家";
    }

    private static void PlayCatSound(string catId) =>
        Audio.PlaySoundAsync(GameScene.Rule.GetCatComeSound(QVFW.Cell.Number(catId)));

    private void ShowDetail(string catId)
    {
        detail = Popups.ShowCatSkillDetailDialog();
        detail.SetView(catId);
        // Turns the screen position into an offset from the centre: on a 1000 by 600 screen, (700,
        // 200) becomes (200, -100).
        var finger = World.Input.Position - (World.Screen / 2);
        detail.SetOffset(finger.X, finger.Y);
    }
}
