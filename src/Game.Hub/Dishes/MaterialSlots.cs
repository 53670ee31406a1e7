using System.Numerics;
using Engine;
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
            SelfFunction.AddClickListener(slot.Need<Button>("removeBtn"), () => remove(i), SoundAudio3DEnum.System_ClickSound);
    }

    public void Show(List<FoodUpgradeMaterialsViewData> units)
    {
        foreach (var (i, slot) in slots.Index())
        {
            var image = slot.Need<Image>("img");
            bool isFilled = i < units.Count, isNew = isFilled && !image.Object.ActiveSelf;
            image.Object.ActiveSelf = slot.Need("removeBtn").ActiveSelf = isFilled;
            slot.Need("defaltImg").ActiveSelf = !isFilled;
            if (isFilled)
                image.Picture = units[i].imgSprite;
            if (isNew)
                image.Object.ScaleTo(1, 0.8f).From(new Vector3(0.6f)).Ease(Ease.OutElastic);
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
