using System.Numerics;
using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>The five slots that hold the selected units.</summary>
internal sealed class MaterialSlots
{
    private const float FlyTime = 0.3f;
    private const float FlyWay = 50;
    private const float NextFliesAfter = 0.1f;

    private readonly SceneObject[] slots;

    public MaterialSlots(SceneObject panel, Action<int> remove)
    {
        slots = [.. Enumerable.Range(0, FoodUpgradeViewData.Slots).Select(i => panel.Need($"item{i}"))];
        foreach (var (i, slot) in slots.Index())
        {
            SelfFunction.AddClickListener(slot.Need<Button>("removeBtn"), () => remove(i), SoundAudio3DEnum.System_ClickSound);
        }
    }

    public void Show(List<FoodUpgradeMaterialsViewData> units)
    {
        foreach (var (i, slot) in slots.Index())
        {
            var image = slot.Need<Image>("img");
            bool isFilled = i < units.Count, isNew = isFilled && !image.Object.ActiveSelf;
            image.Object.ActiveSelf = slot.Need("removeBtn").ActiveSelf = isFilled;
            slot.Need("defaltImg").ActiveSelf = !isFilled;
            if (isFilled) image.Picture = units[i].imgSprite;
            if (isNew) image.Object.ScaleTo(1, 0.8f).From(new Vector3(0.6f)).Ease(Ease.OutElastic);
        }
    }

    /// <summary>Lets copies of the units in the slots rise and fade, one after another.</summary>
    public void FlyOff()
    {
        foreach (var (i, slot) in slots.Index().Where(slot => slot.Item.Need("img").ActiveSelf))
        {
            var copy = slot.World.Templates.Make("Davo3V/Prefabs/SpentMaterial", slot);
            copy.Get<Image>()!.Picture = slot.Need<Image>("img").Picture;
            float delay = i * NextFliesAfter;
            copy.ScaleTo(1.3f, FlyTime).Ease(Ease.InQuad).After(delay);
            copy.MoveYTo(copy.LocalPosition.Y + FlyWay, FlyTime).Ease(Ease.InQuad).After(delay);
            copy.FadeTo(0, FlyTime).Ease(Ease.Linear).After(delay).Then(copy.Destroy);
        }
    }
}

/// <summary>The tabs of the materials, in the order of their kinds; the first shows all.</summary>
public sealed class FoodMaterialsToggleAdapter(ToggleGroup tabs) : ToggleAdapter(tabs)
{
    private int selected;

    public void SwitchTagMenu(int tab) => SendCommand(Define.Notify.FoodUpgrade_ClickTab, selected = tab);

    /// <summary>Selects the first tab again, after the list was reset to all materials.</summary>
    public void ShowFirst()
    {
        selected = 0;
        GetToggles(firstToggleGroup)[0].Checked = true;
    }

    public override void UpdateData() => SwitchTagMenu(selected);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        int tab = GetToggles(group).IndexOf(toggle);
        if (!isOn || tab == selected) return;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        SwitchTagMenu(tab);
    }
}

public sealed class FoodMaterialsScrollAdapter : Adapter<FoodUpgradeMaterialsViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var material = dataList![position];
        itemView.Name = $"item{position}";
        itemView.Need<Image>("img").Picture = material.imgSprite;
        itemView.Need<Text>("name").Text = material.name;
        itemView.Need<Text>("exp").Text = $"经验{material.exp}";
        itemView.Need<Text>("count/Text").Text = $"{material.count}";
        itemView.Need("double").ActiveSelf = material.isDouble;
        itemView.Get<Group>()!.Alpha = material.count > 0 ? 1 : 0.5f;
        SetRedPoint(itemView.Need("count").Rect!, material.count);

        // Listens to the button itself, without the guard against quick taps: five quick taps fill the five slots.
        var clicked = itemView.Need<Button>("touchArea").Clicked;
        clicked.Clear();
        clicked.Add(() =>
        {
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
            SendCommand(Define.Notify.FoodUpgrade_ClickMaterials, material);
        });
        return itemView;
    }

    /// <summary>Writes the number on the badge, which grows to the left with each digit.</summary>
    private static void SetRedPoint(Rect badge, int count)
    {
        int moreDigits = Math.Clamp($"{count}".Length - 2, 0, 4);
        badge.SetWidth(60 + (20 * moreDigits));
        badge.Offset = badge.Offset with { X = 66 - (10 * moreDigits) };
    }
}
